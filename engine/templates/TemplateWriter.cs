namespace Corvel.Engine;

using System.Collections;
using System.Numerics;
using System.Xml.Linq;

/// <summary>Writes objects as a template that <see cref="TemplateReader"/> reads; what has its usual value is left out.</summary>
public sealed class TemplateWriter
{
    static readonly Vector3 EvenScale = Vector3.One;

    readonly SceneObject root;

    TemplateWriter(SceneObject root) => this.root = root;

    public static string Write(SceneObject root) => new TemplateWriter(root).WriteObject(root).ToString();

    XElement WriteObject(SceneObject source)
    {
        var element = new XElement("Object", new XAttribute("name", source.Name));
        if (!source.ActiveSelf) element.SetAttributeValue("active", "false");
        if (source.Tag.Length > 0) element.SetAttributeValue("tag", source.Tag);
        if (source.Layer != 0) element.SetAttributeValue("layer", Layers.Names[source.Layer]);
        // A rectangle writes its place itself.
        if (source.LocalPosition != Vector3.Zero && source.Get<Rectangle>() is null)
            element.SetAttributeValue("position", ValueTexts.Write(source.LocalPosition));
        if (source.LocalRotation != Quaternion.Identity)
            element.SetAttributeValue("rotation", ValueTexts.Write(Angles.ToEuler(source.LocalRotation)));
        if (source.LocalScale != EvenScale) element.SetAttributeValue("scale", ValueTexts.Write(source.LocalScale));
        foreach (var component in source.Components) element.Add(WriteSettings(KnownTypes.NameOf(component.GetType()), component));
        foreach (var child in source.Children) element.Add(WriteObject(child));
        return element;
    }

    XElement WriteSettings(string name, object source)
    {
        var element = new XElement(name);
        var usual = MakeUsual(source.GetType());
        foreach (var setting in Settings.Of(source.GetType()))
        {
            if (!setting.IsCopied || setting.Get(source) is not { } value || Equals(value, setting.Get(usual))) continue;
            if (value is IList list)
            {
                if (list.Count > 0) element.Add(new XElement(setting.Name, list.Cast<object>().Select(item => WriteItem(item, SettingKinds.ItemType(setting.Type)!))));
            }
            else if (SettingKinds.IsGroup(value.GetType())) element.Add(WriteSettings(setting.Name, value));
            else element.SetAttributeValue(setting.Name, WriteText(value, setting.Type));
        }
        return element;
    }

    XElement WriteItem(object item, Type itemType)
    {
        if (!SettingKinds.IsGroup(item.GetType())) return new("Item", WriteText(item, itemType));
        return WriteSettings(item.GetType() == itemType ? "Item" : KnownTypes.NameOf(item.GetType()), item);
    }

    string WriteText(object value, Type type) => value switch
    {
        SceneObject target => NameOf(target),
        Component component => component.Owner.Components.First(own => own.GetType().IsAssignableTo(type)) == component
            ? NameOf(component.Owner)
            : $"{NameOf(component.Owner)}:{KnownTypes.NameOf(component.GetType())}",
        IAsset asset => World.Current.Assets.Files.AddressOf(asset) ?? throw new InvalidOperationException($"{asset.Name} was made while the game runs: a template cannot name it."),
        _ => ValueTexts.Write(value),
    };

    /// <summary>The shortest way that leads to this object alone; for another template its address.</summary>
    string NameOf(SceneObject target)
    {
        if (target.Root != root.Root)
            return $"@{World.Current.Assets.Files.AddressOf(target.Root) ?? throw new InvalidOperationException($"\"{target.Path}\" lies outside of the template.")}";
        var path = target.Name;
        for (var above = target.Parent; Count(root, path.Split('/')) > 1; above = above.Parent)
        {
            if (above is null || above == root.Parent) throw new InvalidOperationException($"Several objects are called \"{path}\": give them names of their own.");
            path = $"{above.Name}/{path}";
        }
        return path;
    }

    static int Count(SceneObject place, string[] names) =>
        (TemplateReferences.EndsWith(place, names) ? 1 : 0) + place.Children.Sum(child => Count(child, names));

    static object MakeUsual(Type type)
    {
        var usual = Activator.CreateInstance(type, nonPublic: true)!;
        if (usual is Component component) component.Owner = new("");
        return usual;
    }
}
