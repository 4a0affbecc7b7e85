namespace Corvel.Engine;

/// <summary>Whether a scene takes the place of the others or joins them.</summary>
public enum SceneMode { Single, Additive }
