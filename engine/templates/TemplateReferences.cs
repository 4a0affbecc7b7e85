namespace Corvel.Engine;

using System.Xml;

/// <summary>
/// Connects settings with the objects and components they name, once the whole tree stands: "Title" or "Panel/Title" by
/// names, "." for the own object, "Title:Image" for a certain component, "@ui/Row" for another template.
/// </summary>
sealed class TemplateReferences(TemplateErrors errors, IAssetResolver assets)
{
    const char TemplateMark = '@';
    const char ComponentMark = ':';

    readonly List<Action<SceneObject?>> waiting = [];
    readonly List<Action> last = [];

    public void Add(IXmlLineInfo line, string text, Type type, SceneObject? place, Action<object?> use)
    {
        if (text.Length > 0)
            waiting.Add(root => errors.Try(line, () => { use(Find(text, type, place, root)); return true; }));
    }

    /// <summary>Runs when all references are connected.</summary>
    public void AddLast(Action action) => last.Add(action);

    public void Connect(SceneObject? root)
    {
        foreach (var connect in waiting) connect(root);
        foreach (var action in last) action();
    }

    object Find(string text, Type type, SceneObject? place, SceneObject? root)
    {
        var (path, componentName) = text.Split(ComponentMark) is [var before, var after] ? (before, after) : (text, null);
        var target = path[0] == TemplateMark ? FindTemplate(path[1..]) : FindByName(path, place, root);
        if (type == typeof(SceneObject)) return target;
        var wanted = componentName is null ? type : KnownTypes.Find(componentName);
        return target.Components.FirstOrDefault(component => component.GetType().IsAssignableTo(wanted) && component.GetType().IsAssignableTo(type))
            ?? throw new FormatException($"\"{path}\" has no {wanted.Name}");
    }

    SceneObject FindTemplate(string address)
    {
        var template = assets.Resolve(typeof(SceneObject), address) as SceneObject ?? throw new FormatException($"there is no template \"{address}\"");
        return template.Part is not { NeedsArguments: true } ? template
            : throw new FormatException($"\"{address}\" needs arguments: name a template that includes it and gives them");
    }

    static SceneObject FindByName(string path, SceneObject? place, SceneObject? root)
    {
        if (place is null || root is null)
            throw new FormatException($"\"{path}\" cannot be found: a data asset has no objects");
        return path == "." ? place : FindOnly(root, path) ?? throw new FormatException($"no object is called \"{path}\"");
    }

    /// <summary>The one object of a name, wherever it stands; none when there is none.</summary>
    internal static SceneObject? FindOnly(SceneObject root, string path)
    {
        var matches = new List<SceneObject>();
        Collect(root, path.Split('/'), matches);
        return matches is [] or [_] ? matches.FirstOrDefault()
            : throw new FormatException($"{matches.Count} objects are called \"{path}\": write more of the way, such as \"Panel/{path}\"");
    }

    static void Collect(SceneObject place, string[] names, List<SceneObject> matches)
    {
        if (EndsWith(place, names)) matches.Add(place);
        foreach (var child in place.Children) Collect(child, names, matches);
    }

    internal static bool EndsWith(SceneObject place, string[] names)
    {
        SceneObject? at = place;
        for (var i = names.Length - 1; i >= 0; i--, at = at.Parent)
            if (at is null || at.Name != names[i]) return false;
        return true;
    }
}
