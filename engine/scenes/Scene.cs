namespace Corvel.Engine;

/// <summary>A named set of root objects that is loaded and unloaded as one.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> RootList = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Moves the children of a template here together, so that none wakes before all are in place.</summary>
    internal void TakeRoots(SceneObject content)
    {
        var roots = content.Children.ToList();
        foreach (var root in roots) root.Detach();
        foreach (var root in roots) root.JoinScene(this);
        foreach (var root in roots) root.RefreshActivity();
    }

    public override string ToString() => Name;
}
