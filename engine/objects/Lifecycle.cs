namespace Corvel.Engine;

/// <summary>Calls components when their object appears, changes its activity, or ends.</summary>
static class Lifecycle
{
    /// <summary>Wakes and enables a component that was just added, if its object is active.</summary>
    public static void Activate(Component component)
    {
        Wake(component);
        Settle(component);
    }

    /// <summary>Wakes everything below first and enables it after, so that an enabled component finds all others awake.</summary>
    public static void ActivityChanged(SceneObject root)
    {
        using var work = Work.Begin(WorkKind.Switching, root);
        var world = World.Current;
        var components = world.BorrowList();
        Collect(root, components);
        foreach (var component in components) Wake(component);
        foreach (var component in components) Settle(component);
        world.ReturnList(components);
        if (!root.ActiveInTree) world.Routines.StopInactive();
    }

    /// <summary>Starts or stops a component when its switches no longer agree with what it does.</summary>
    public static void Settle(Component component)
    {
        var shouldWork = component.HasWoken && component.Enabled && component.Owner.ActiveInTree;
        if (shouldWork == component.IsWorking) return;
        component.IsWorking = shouldWork;
        if (shouldWork)
        {
            World.Current.Phases.Add(component);
            component.Run(Callback.Enabled);
        }
        else
        {
            World.Current.Phases.Remove(component);
            component.Run(Callback.Disabled);
        }
    }

    /// <summary>Tells every component that has woken, from this object down.</summary>
    public static void Tell(SceneObject root, Callback callback, bool flag = false)
    {
        var world = World.Current;
        var components = world.BorrowList();
        Collect(root, components);
        foreach (var component in components)
            if (component.HasWoken) component.Run(callback, flag);
        world.ReturnList(components);
    }

    public static void DestroyLater(SceneObject root)
    {
        if (!root.IsAlive) return;
        MarkGone(root);
        World.Current.Doomed.Add(root);
    }

    public static void DestroyLater(Component component)
    {
        if (!component.IsAlive) return;
        component.IsAlive = false;
        World.Current.Doomed.Add(component);
    }

    public static void Destroy(SceneObject root)
    {
        if (root.IsEnded) return;
        root.IsEnded = true;
        MarkGone(root);
        if (root.Scene is not null) EndComponents(root);
        root.Detach();
    }

    public static void Destroy(Component component)
    {
        if (component.Owner.IsEnded) return;
        component.IsAlive = false;
        component.Enabled = false;
        End(component);
        component.Owner.Remove(component);
    }

    /// <summary>What ends with this frame wakes no more: what it needs may be gone.</summary>
    static void Wake(Component component)
    {
        if (component.HasWoken || !component.IsAlive || !component.Owner.ActiveInTree) return;
        component.HasWoken = true;
        component.Run(Callback.Wake);
    }

    static void EndComponents(SceneObject root)
    {
        var world = World.Current;
        var components = world.BorrowList();
        Collect(root, components);
        root.SetActive(false);
        foreach (var component in components) End(component);
        world.ReturnList(components);
    }

    /// <summary>One ending component may end another before its turn comes.</summary>
    static void End(Component component)
    {
        if (component.HasEnded) return;
        component.HasEnded = true;
        component.Run(Callback.Destroyed);
    }

    static void MarkGone(SceneObject root)
    {
        root.IsAlive = false;
        foreach (var component in root.Components) component.IsAlive = false;
        foreach (var child in root.Children) MarkGone(child);
    }

    static void Collect(SceneObject root, List<Component> components)
    {
        foreach (var component in root.Components) components.Add(component);
        foreach (var child in root.Children) Collect(child, components);
    }
}
