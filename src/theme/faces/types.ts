export type Faces = {
  /** Asks for the faces of the first screen, before there is one. */
  fetchFirstFaces: () => Promise<unknown>;
  /** True once they are there. Without them the platform's own face serves. */
  useFaces: () => boolean;
  /** Ends once the faces that most other screens use are there, or have failed. */
  fetchUsualFaces: () => Promise<unknown>;
};
