namespace Corvel.Engine;

/// <summary>A named set of root objects that is loaded and unloaded as one.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> RootList = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => RootList;

    public override string ToString() => Name;
}
