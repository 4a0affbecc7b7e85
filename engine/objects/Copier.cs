namespace Corvel.Engine;

using System.Collections;
using System.Runtime.CompilerServices;

/// <summary>
/// Copies a tree of objects with the settings of its components. What refers to an object or component inside the tree
/// refers to its copy afterwards; assets, and everything outside, are shared.
/// </summary>
sealed class Copier
{
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    /// <summary>Makes a dormant copy; it comes to life when it is put into a scene.</summary>
    public static SceneObject Copy(SceneObject original)
    {
        var copier = new Copier();
        var copy = copier.CopyTree(original);
        copier.CopySettings(original);
        return copy;
    }

    SceneObject CopyTree(SceneObject original)
    {
        var copy = new SceneObject(original.Name)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            LocalPosition = original.LocalPosition,
            LocalRotation = original.LocalRotation,
            LocalScale = original.LocalScale,
        };
        copies[original] = copy;
        copy.SetActive(original.ActiveSelf);
        foreach (var component in original.Components) copies[component] = copy.Add(component.GetType());
        foreach (var child in original.Children) CopyTree(child).PutInto(copy, null);
        return copy;
    }

    void CopySettings(SceneObject original)
    {
        foreach (var component in original.Components) CopySettings(component, copies[component]);
        foreach (var child in original.Children) CopySettings(child);
    }

    void CopySettings(object original, object copy)
    {
        foreach (var setting in Settings.Of(original.GetType()))
        {
            if (!setting.IsCopied) continue;
            var value = CopyValue(setting.Get(original));
            // A setter may do work or touch its neighbours: leave alone what is right already.
            if (!Equals(value, setting.Get(copy))) setting.Set(copy, value);
        }
    }

    object? CopyValue(object? value)
    {
        switch (value)
        {
            case null or string or IAsset:
                return value;
            case SceneObject or Component:
                return copies.GetValueOrDefault(value, value);
            case IList list when SettingKinds.ItemType(value.GetType()) is not null:
                return SettingKinds.MakeList(value.GetType(), [.. list.Cast<object?>().Select(CopyValue)]);
        }
        if (!SettingKinds.IsGroup(value.GetType())) return value;
        var copy = RuntimeHelpers.GetUninitializedObject(value.GetType());
        CopySettings(value, copy);
        return copy;
    }
}
