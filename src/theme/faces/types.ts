export type Faces = {
  /** True once the faces of the first screen are there. Without them the platform's own face serves. */
  useFaces: () => boolean;
  /** Ends once the faces that most other screens use are there, or have failed. */
  fetchUsualFaces: () => Promise<unknown>;
};
