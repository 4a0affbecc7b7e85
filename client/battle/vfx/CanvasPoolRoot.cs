namespace Corvel.Battle;

using System.Numerics;

/// <summary>
/// Where texts and effects of the interface wait for their use. It is as small as the canvas that they will hang on, so that
/// they keep the size at which they were drawn.
/// </summary>
static class CanvasPoolRoot
{
    const string Name = "Canvas";

    public static SceneObject Below(SceneObject poolRoot)
    {
        if (poolRoot.Find(Name) is { } existing) return existing;
        var root = SceneObject.Create(Name, poolRoot);
        root.WorldScale = new Vector3(1 / Screen.UnitsPerWorldUnit);
        return root;
    }
}
