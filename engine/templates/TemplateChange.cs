namespace Corvel.Engine;

/// <summary>Carries what differs between two readings of a template over to a copy of the first.</summary>
static class TemplateChange
{
    /// <returns>False, with nothing changed, when the two readings do not have the same parts.</returns>
    public static bool TryApply(SceneObject old, SceneObject current, SceneObject copy)
    {
        var live = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        if (!TryMatch(old, current, copy, live)) return false;
        Apply(old, current, copy, new(live));
        return true;
    }

    /// <summary>The game may have added objects and components to the copy, but only behind those of the template.</summary>
    static bool TryMatch(SceneObject old, SceneObject current, SceneObject copy, Dictionary<object, object> live)
    {
        if (old.Children.Count != current.Children.Count || copy.Children.Count < old.Children.Count) return false;
        if (old.Components.Count != current.Components.Count || copy.Components.Count < old.Components.Count)
            return false;
        live[old] = live[current] = copy;
        for (var i = 0; i < old.Components.Count; i++)
        {
            var type = old.Components[i].GetType();
            if (current.Components[i].GetType() != type || copy.Components[i].GetType() != type) return false;
            live[old.Components[i]] = live[current.Components[i]] = copy.Components[i];
        }
        for (var i = 0; i < old.Children.Count; i++)
            if (!TryMatch(old.Children[i], current.Children[i], copy.Children[i], live)) return false;
        return true;
    }

    static void Apply(SceneObject old, SceneObject current, SceneObject copy, Copier copier)
    {
        if (old.Get<Rectangle>() is null && old.LocalPosition != current.LocalPosition)
            copy.LocalPosition = current.LocalPosition;
        if (old.LocalRotation != current.LocalRotation) copy.LocalRotation = current.LocalRotation;
        if (old.LocalScale != current.LocalScale) copy.LocalScale = current.LocalScale;
        for (var i = 0; i < old.Components.Count; i++)
            copier.CopyChanges(old.Components[i], current.Components[i], copy.Components[i]);
        for (var i = 0; i < old.Children.Count; i++) Apply(old.Children[i], current.Children[i], copy.Children[i], copier);
    }
}
