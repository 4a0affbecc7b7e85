namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// A node of the tree that makes up a scene: a name, a place, ordered children and the components that give it
/// behaviour. An object outside every scene (a template) is dormant: none of its components ever works.
/// </summary>
public sealed partial class SceneObject
{
    static int lastId;

    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    Scene? rootScene;

    internal SceneObject(string name) => Name = name;

    public string Name { get; set; }
    public int Id { get; } = Interlocked.Increment(ref lastId);
    public string Tag { get; set; } = "";
    public int Layer { get; set; }

    /// <summary>False from the moment the object is given to <see cref="Destroy"/> or <see cref="DestroyNow"/>.</summary>
    public bool IsAlive { get; internal set; } = true;

    /// <summary>The template that this was copied from, if any.</summary>
    internal SceneObject? Template { get; set; }

    /// <summary>The file that describes the object, for those who report a mistake in it; none for what code made.</summary>
    public string? TemplateFile { get; internal set; }

    /// <summary>Set on a template that takes arguments.</summary>
    internal TemplatePart? Part { get; set; }

    internal bool IsEnded { get; set; }

    /// <summary>A view is here or somewhere below, or was once: whoever looks for views need not look anywhere else.</summary>
    internal bool LeadsToViews { get; private set; }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>The scene that holds the object; none for a template.</summary>
    public Scene? Scene => Root.rootScene;

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>The object and all its parents are active, in a loaded scene.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>The names from the root down, such as "/Hud/Buttons/Play".</summary>
    public string Path => $"{Parent?.Path}/{Name}";

    /// <summary>Makes an empty object; without a parent it becomes a root of the active scene.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null)
    {
        var created = new SceneObject(name);
        created.PutInto(parent, parent is null ? Scenes.Active : null);
        return created;
    }

    /// <summary>
    /// Copies the object, often a template, with everything below it. If the new parent is active, the copy's
    /// components are awake and enabled when this returns.
    /// </summary>
    /// <param name="keepWorld">Stand where the original stands in the world, instead of taking its local placement.</param>
    public SceneObject Copy(SceneObject? parent = null, bool keepWorld = false)
    {
        if (!keepWorld || parent is null && Parent is null) return Copy(parent, LocalPosition, LocalRotation);
        return Copy(parent,
            parent is null ? WorldPosition : Vector3.Transform(WorldPosition, parent.WorldToLocal),
            parent is null ? WorldRotation : Quaternion.Inverse(parent.WorldRotation) * WorldRotation);
    }

    /// <summary>Copies the object to a local place under a parent: it stands there before its components wake.</summary>
    public SceneObject Copy(SceneObject? parent, Vector3 localPosition, Quaternion localRotation)
    {
        var copy = Copier.Copy(this);
        copy.LocalPosition = localPosition;
        copy.LocalRotation = localRotation;
        copy.PutInto(parent, parent is null ? Scenes.Active : null);
        return copy;
    }

    /// <summary>Copies the object switched off, so that it can be prepared before its components wake.</summary>
    public SceneObject CopyInactive(SceneObject parent)
    {
        var copy = Copier.Copy(this);
        copy.SetActive(false);
        copy.PutInto(parent, null);
        return copy;
    }

    // --- Components ---

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component component)
    {
        component.Owner = this;
        components.Add(component);
        if (component is View) MarkWayToViews();
        Lifecycle.Activate(component);
        return component;
    }

    internal void Remove(Component component) => components.Remove(component);

    /// <summary>The first component of this class or interface, or none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T { } found && component.IsAlive) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        CollectOwn(found);
        return found;
    }

    /// <summary>The nearest one, on this object or above.</summary>
    public T? InParents<T>() where T : class
    {
        for (var place = this; place is not null; place = place.Parent)
            if (place.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first one on this object or below, depth first.</summary>
    public T? InChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.InChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>All on this object and below, depth first.</summary>
    public List<T> AllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds them to a list of the caller's, for searches that allocate nothing.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInTree) return;
        CollectOwn(found);
        foreach (var child in children) child.CollectInChildren(found, includeInactive);
    }

    /// <summary>Adds those of this object to a list of the caller's.</summary>
    public void CollectOwn<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match && component.IsAlive) found.Add(match);
    }

    // --- The tree ---

    /// <summary>The place among the children of the same parent, or among the roots of the scene.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    public void SetFirstSibling() => SiblingIndex = 0;
    public void SetLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>Hangs the object under another one as its last child; null makes it a root of its scene.</summary>
    /// <param name="keepWorld">Stay where it is in the world, instead of keeping the local placement.</param>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (parent == Parent) return;
        for (var place = parent; place is not null; place = place.Parent)
            if (place == this) throw new InvalidOperationException($"\"{Path}\" cannot hang below itself.");

        var (position, rotation, scale) = keepWorld ? (WorldPosition, WorldRotation, WorldScale) : default;
        PutInto(parent, parent is null ? Scene : null);
        if (keepWorld)
        {
            WorldRotation = rotation;
            WorldScale = scale;
            WorldPosition = position;
        }
        Lifecycle.Tell(this, Callback.ParentChanged);
    }

    /// <summary>The child at a path of names such as "Panel/Title", or none.</summary>
    public SceneObject? Find(string path)
    {
        var place = this;
        foreach (var name in path.Split('/'))
        {
            place = place.children.Find(child => child.Name == name && child.IsAlive);
            if (place is null) return null;
        }
        return place;
    }

    public void SetLayerInTree(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerInTree(layer);
    }

    /// <summary>Switches the object; the components that this starts or stops are called before it returns.</summary>
    public void SetActive(bool active)
    {
        if (ActiveSelf == active) return;
        ActiveSelf = active;
        RefreshActivity();
    }

    /// <summary>Keeps the object when scenes are replaced.</summary>
    public void SurviveSceneLoads() => PutInto(null, Scenes.Survivors);

    /// <summary>Ends the object and everything below at the end of the frame.</summary>
    public void Destroy() => Lifecycle.DestroyLater(this);

    /// <summary>Ends the object and everything below before it returns.</summary>
    public void DestroyNow() => Lifecycle.Destroy(this);

    internal void PutInto(SceneObject? parent, Scene? scene)
    {
        Siblings.Remove(this);
        Parent = parent;
        rootScene = scene;
        Siblings.Add(this);
        if (LeadsToViews) parent?.MarkWayToViews();
        MarkMoved();
        RefreshActivity();
    }

    /// <summary>Becomes the last root of a scene, but does not wake yet.</summary>
    internal void JoinScene(Scene scene)
    {
        rootScene = scene;
        scene.RootList.Add(this);
        MarkMoved();
    }

    void MarkWayToViews()
    {
        for (var place = this; place is { LeadsToViews: false }; place = place.Parent) place.LeadsToViews = true;
    }

    internal void Detach()
    {
        Siblings.Remove(this);
        Parent = null;
        rootScene = null;
    }

    List<SceneObject> Siblings => Parent?.children ?? rootScene?.RootList ?? [];

    internal void RefreshActivity()
    {
        var before = ActiveInTree;
        UpdateActiveInTree();
        if (ActiveInTree != before) Lifecycle.ActivityChanged(this);
    }

    internal void UpdateActiveInTree()
    {
        var active = ActiveSelf && (Parent?.ActiveInTree ?? rootScene is not null);
        if (active == ActiveInTree) return;
        ActiveInTree = active;
        foreach (var child in children) child.UpdateActiveInTree();
    }

    public override string ToString() => Path;
}
