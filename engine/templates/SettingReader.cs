namespace Corvel.Engine;

using System.Xml;
using System.Xml.Linq;

/// <summary>Reads the settings of a component, a data asset or a group: short ones are attributes, lists and groups are elements.</summary>
sealed class SettingReader(TemplateErrors errors, IAssetResolver assets, TemplateReferences references)
{
    const string ItemElement = "Item";

    /// <param name="place">The object that names of other objects are seen from; none in a data asset.</param>
    public void Read(XElement element, object target, SceneObject? place)
    {
        RefuseText(element);
        foreach (var attribute in element.Attributes())
            if (Find(attribute, target, attribute.Name.LocalName) is { } setting)
                ReadText(attribute, attribute.Value, setting.Type, place, value => setting.Set(target, value));
        foreach (var child in element.Elements())
            if (Find(child, target, child.Name.LocalName) is { } setting)
                ReadElement(child, setting.Type, place, value => setting.Set(target, value));
    }

    public void RefuseText(XElement element)
    {
        foreach (var text in element.Nodes().OfType<XText>())
            if (!string.IsNullOrWhiteSpace(text.Value))
                errors.Add(text, $"a text has no place here: \"{text.Value.Trim()}\"");
    }

    Setting? Find(IXmlLineInfo place, object target, string name)
    {
        var setting = Settings.Find(target.GetType(), name);
        if (setting is null) errors.Add(place, $"{target.GetType().Name} has no setting \"{name}\"");
        return setting;
    }

    void ReadText(IXmlLineInfo line, string text, Type type, SceneObject? place, Action<object?> use)
    {
        if (SettingKinds.IsReference(type)) references.Add(line, text, type, place, use);
        else if (SettingKinds.IsAsset(type)) Use(line, use, ReadAsset(line, text, type));
        else if (ValueTexts.IsKnown(type)) Use(line, use, errors.Try(line, () => ValueTexts.Read(type, text)));
        else errors.Add(line, $"a {type.Name} is written as an element of its own");
    }

    object? ReadAsset(IXmlLineInfo line, string address, Type type)
    {
        var asset = errors.Try(line, () => assets.Resolve(type, address));
        if (asset is null) errors.AddUnlessFailed(line, $"there is no {type.Name} \"{address}\"");
        return asset;
    }

    void ReadElement(XElement element, Type type, SceneObject? place, Action<object?> use)
    {
        if (SettingKinds.ItemType(type) is { } itemType)
        {
            ReadList(element, type, itemType, place, use);
        }
        else if (SettingKinds.IsGroup(type))
        {
            var group = Activator.CreateInstance(type, nonPublic: true)!;
            Read(element, group, place);
            Use(element, use, group);
        }
        else
        {
            foreach (var attribute in element.Attributes()) errors.Add(attribute, $"a {type.Name} is written as a text, without \"{attribute.Name.LocalName}\"");
            ReadText(element, element.Value.Trim(), type, place, use);
        }
    }

    void ReadList(XElement element, Type type, Type itemType, SceneObject? place, Action<object?> use)
    {
        RefuseText(element);
        var elements = element.Elements().ToList();
        var items = new object?[elements.Count];
        // References inside the list are known only when the whole tree stands: the list is made then.
        for (var i = 0; i < items.Length; i++)
        {
            var index = i;
            if (ItemClass(elements[i], itemType) is { } itemClass)
                ReadElement(elements[i], itemClass, place, value => items[index] = value);
        }
        if (SettingKinds.IsReference(itemType)) references.AddLast(() => Use(element, use, SettingKinds.MakeList(type, items)));
        else if (!errors.Any) Use(element, use, SettingKinds.MakeList(type, items));
    }

    /// <summary>An item is called Item, or by its class where the list holds several kinds.</summary>
    Type? ItemClass(XElement element, Type itemType)
    {
        if (element.Name.LocalName == ItemElement) return itemType;
        if (errors.Try(element, () => KnownTypes.Find(element.Name.LocalName)) is not { } type) return null;
        if (type.IsAssignableTo(itemType)) return type;
        errors.Add(element, $"{type.Name} cannot stand in a list of {itemType.Name}");
        return null;
    }

    void Use(IXmlLineInfo line, Action<object?> use, object? value)
    {
        if (value is null) return;
        errors.Try(line, () => { use(value); return value; });
    }
}
