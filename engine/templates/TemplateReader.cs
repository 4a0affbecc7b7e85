namespace Corvel.Engine;

using System.Numerics;
using System.Xml;
using System.Xml.Linq;

/// <summary>
/// Reads a template: a tree of objects with their components, or one data asset. It is strict, so that a slip of the pen
/// is found when the file is read and not when a player opens the screen; all mistakes of a file are reported together.
/// </summary>
public sealed class TemplateReader
{
    const string ObjectElement = "Object";
    const string OverrideElement = "Override";

    static readonly Dictionary<string, string> Nothing = [];

    readonly TemplateErrors errors;
    readonly IReadOnlyList<string> files;
    readonly IAssetResolver assets;
    readonly TemplateReferences references;
    readonly SettingReader settings;

    TemplateReader(string file, IAssetResolver assets, IReadOnlyList<string> users)
    {
        errors = new(file);
        files = [.. users, file];
        this.assets = assets;
        references = new(errors, assets);
        settings = new(errors, assets, references);
    }

    /// <summary>Gives the dormant <see cref="SceneObject"/> or the <see cref="DataAsset"/> that the file describes.</summary>
    /// <param name="file">How errors name the file.</param>
    /// <exception cref="TemplateException">Something in the file is wrong.</exception>
    public static object Read(string file, TextReader text, IAssetResolver assets) => Read(file, text.ReadToEnd(), assets, Nothing, []);

    /// <param name="arguments">What an including object gives.</param>
    /// <param name="users">The files that include this one, the nearest last.</param>
    internal static object Read(string file, string text, IAssetResolver assets, IReadOnlyDictionary<string, string> arguments, IReadOnlyList<string> users)
    {
        var reader = new TemplateReader(file, assets, users);
        var result = reader.ReadRoot(text, arguments);
        reader.errors.ThrowIfAny();
        return result!;
    }

    object? ReadRoot(string text, IReadOnlyDictionary<string, string> given)
    {
        XElement root;
        try
        {
            root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException exception)
        {
            errors.Add(exception.LineNumber, exception.Message);
            return null;
        }

        if (root.Name.LocalName != ObjectElement) return ReadDataAsset(root);
        var arguments = TemplateArguments.Take(root);
        TemplateArguments.Fill(root, arguments, given, errors);
        if (ReadObject(root) is not { } tree) return null;
        tree.Part = arguments is [] ? null : new(errors.File, text, arguments);
        references.Connect(tree);
        return tree;
    }

    DataAsset? ReadDataAsset(XElement element)
    {
        if (errors.Try(element, () => KnownTypes.Find(element.Name.LocalName)) is not { } type) return null;
        if (!type.IsAssignableTo(typeof(DataAsset)))
        {
            errors.Add(element, $"a template begins with {ObjectElement} or with a data asset, and {type.Name} is neither");
            return null;
        }
        var asset = (DataAsset)Activator.CreateInstance(type)!;
        settings.Read(element, asset, null);
        references.Connect(null);
        if (!errors.Any) errors.Try(element, () => { asset.OnLoaded(); return asset; });
        return asset;
    }

    SceneObject? ReadObject(XElement element)
    {
        var made = element.Attribute("template") is { } template ? ReadIncluded(element, template) : new SceneObject(ObjectElement) { TemplateFile = errors.File };
        if (made is null) return null;
        ReadPlacement(element, made);
        ReadContent(element, made);
        return made;
    }

    SceneObject? ReadIncluded(XElement element, XAttribute address)
    {
        if (errors.Try(address, () => assets.Resolve(typeof(SceneObject), address.Value)) is not SceneObject template)
        {
            errors.AddUnlessFailed(address, $"there is no template \"{address.Value}\"");
            return null;
        }
        if (template.Part is { } part) return part.Read(element, files, errors, assets);
        foreach (var argument in TemplateArguments.GivenBy(element)) errors.Add(argument, $"\"{address.Value}\" takes no arguments, and so no \"{argument.Name}\"");
        return Copier.Copy(template);
    }

    /// <summary>Components, children and overrides of an object that may have some already, from an included template.</summary>
    void ReadContent(XElement element, SceneObject target)
    {
        settings.RefuseText(element);
        var given = new HashSet<Component>();
        foreach (var child in element.Elements())
        {
            switch (child.Name.LocalName)
            {
                case ObjectElement:
                    ReadObject(child)?.PutInto(target, null);
                    break;
                case OverrideElement:
                    ReadOverride(child, target);
                    break;
                default:
                    ReadComponent(child, target, given);
                    break;
            }
        }
    }

    void ReadOverride(XElement element, SceneObject included)
    {
        if (element.Attribute("object") is not { } path)
        {
            errors.Add(element, "an override names its object: object=\"Panel/Title\"");
            return;
        }
        if ((included.Find(path.Value) ?? errors.Try(path, () => TemplateReferences.FindOnly(included, path.Value))) is not { } target)
        {
            errors.AddUnlessFailed(path, $"\"{included.Name}\" has no object \"{path.Value}\" to override");
            return;
        }
        ReadPlacement(element, target);
        ReadContent(element, target);
    }

    /// <summary>Changes the component that an included template brought, or adds a new one.</summary>
    void ReadComponent(XElement element, SceneObject target, HashSet<Component> given)
    {
        if (errors.Try(element, () => KnownTypes.Find(element.Name.LocalName)) is not { } type) return;
        if (!type.IsAssignableTo(typeof(Component)))
        {
            errors.Add(element, $"{type.Name} is not a component");
            return;
        }
        var component = target.Components.FirstOrDefault(own => own.GetType() == type && !given.Contains(own)) ?? target.Add(type);
        given.Add(component);
        settings.Read(element, component, target);
    }

    void ReadPlacement(XElement element, SceneObject target)
    {
        RectangleAttributes.Read(element, target, errors);
        foreach (var attribute in element.Attributes())
        {
            if (RectangleAttributes.Has(attribute.Name.LocalName)) continue;
            switch (attribute.Name.LocalName)
            {
                case "template" or "object": break;
                case [>= 'A' and <= 'Z', ..] when element.Attribute("template") is not null: break;
                case "name": target.Name = attribute.Value; break;
                case "tag": target.Tag = attribute.Value; break;
                case "layer": errors.Try(attribute, () => target.Layer = Layers.Find(attribute.Value)); break;
                case "active": Read<bool>(attribute, target.SetActive); break;
                case "position": break;
                case "angle": Read<float>(attribute, value => target.LocalAngle = value); break;
                case "rotation": Read<Vector3>(attribute, value => target.LocalRotation = Angles.Euler(value)); break;
                case "scale": ReadScale(attribute, target); break;
                default: errors.Add(attribute, $"an object has no setting \"{attribute.Name.LocalName}\""); break;
            }
        }
        if (element.Attribute("position") is { } position) ReadPosition(position, target);
    }

    /// <summary>Last, because a rectangle counts its place from its anchors.</summary>
    void ReadPosition(XAttribute attribute, SceneObject target)
    {
        if (target.Get<Rectangle>() is { } rectangle) Read<Vector2>(attribute, value => rectangle.AnchoredPosition = value);
        else Read<Vector3>(attribute, value => target.LocalPosition = value);
    }

    /// <summary>One number scales evenly; two leave the depth as it is.</summary>
    void ReadScale(XAttribute attribute, SceneObject target)
    {
        if (!attribute.Value.Contains(' ')) Read<float>(attribute, value => target.LocalScale = new(value));
        else Read<Vector3>(attribute, value => target.LocalScale = value.Z == 0 ? value with { Z = 1 } : value);
    }

    void Read<T>(XAttribute attribute, Action<T> use)
    {
        if (errors.Try(attribute, () => ValueTexts.Read(typeof(T), attribute.Value)) is T value) use(value);
    }
}
