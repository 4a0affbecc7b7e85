namespace Corvel.Engine;

using System.Collections;
using System.Runtime.CompilerServices;

/// <summary>
/// Copies a tree of objects with the settings of its components. What refers to an object or component inside the tree
/// refers to its copy afterwards; assets, and everything outside, are shared.
/// </summary>
/// <param name="copies">What has a copy already, with that copy.</param>
sealed class Copier(Dictionary<object, object> copies)
{
    /// <summary>Makes a dormant copy; it comes to life when it is put into a scene.</summary>
    public static SceneObject Copy(SceneObject original)
    {
        using var work = Work.Begin(WorkKind.Copying, original);
        var copier = new Copier(new(ReferenceEqualityComparer.Instance));
        var copy = copier.CopyTree(original);
        if (original.Scene is null) copy.Template = original;
        copier.CopySettings(original);
        return copy;
    }

    SceneObject CopyTree(SceneObject original)
    {
        var copy = new SceneObject(original.Name)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            TemplateFile = original.TemplateFile,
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
            var value = setting.Get(original);
            if (!setting.IsPlain) value = CopyValue(value);
            // A setter may do work or touch its neighbours: leave alone what is right already.
            if (!Equals(value, setting.Get(copy))) setting.Set(copy, value);
        }
    }

    /// <summary>Sets only what differs between two originals.</summary>
    public void CopyChanges(Component before, Component now, Component copy)
    {
        foreach (var setting in Settings.Of(now.GetType()))
            if (setting.IsCopied && !SayTheSame(setting.Get(before), setting.Get(now)))
                setting.Set(copy, CopyValue(setting.Get(now)));
    }

    /// <summary>
    /// Lists, groups and data are read anew with their file, and are other objects then. What the game has put into its own
    /// ones stays, unless the file says something else.
    /// </summary>
    bool SayTheSame(object? before, object? now)
    {
        if (Equals(before, now)) return true;
        if (before is null || now is null || before.GetType() != now.GetType()) return false;
        return now switch
        {
            SceneObject or Component => copies.TryGetValue(now, out var part) && copies.GetValueOrDefault(before) == part,
            IList list => list.Count == ((IList)before).Count && list.Cast<object?>().Zip(((IList)before).Cast<object?>()).All(pair => SayTheSame(pair.Second, pair.First)),
            DataAsset => SettingsSayTheSame(),
            _ when SettingKinds.IsGroup(now.GetType()) => SettingsSayTheSame(),
            _ => ValueTexts.IsKnown(now.GetType()) && ValueTexts.Write(before) == ValueTexts.Write(now),
        };

        bool SettingsSayTheSame() => Settings.Of(now.GetType()).All(setting => SayTheSame(setting.Get(before), setting.Get(now)));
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
