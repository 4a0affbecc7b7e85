namespace Corvel.Engine;

using System.Xml.Linq;

/// <summary>A template that takes arguments. Each use reads its text anew, with what that use gives.</summary>
sealed class TemplatePart(string file, string text, IReadOnlyList<TemplateArgument> arguments)
{
    public bool NeedsArguments => arguments.Any(argument => argument.IsNeeded);

    /// <summary>Reads the part for an object that includes it. Every mistake names its place there and in the part.</summary>
    /// <param name="users">The files that are being read, from the first to the one with the object.</param>
    public SceneObject? Read(XElement use, IReadOnlyList<string> users, TemplateErrors errors, IAssetResolver assets)
    {
        var given = TemplateArguments.GivenBy(use).ToDictionary(attribute => attribute.Name.LocalName, attribute => attribute.Value);
        var isWhole = true;
        foreach (var argument in arguments.Where(argument => argument.IsNeeded && !given.ContainsKey(argument.Name)))
            Refuse(use, $"{file}({argument.Line}): needs \"{argument.Name}\"");
        foreach (var unknown in TemplateArguments.GivenBy(use).Where(attribute => arguments.All(argument => argument.Name != attribute.Name.LocalName)))
            Refuse(unknown, $"{file}({arguments[0].Line}): takes no \"{unknown.Name}\", only {string.Join(", ", arguments.Select(argument => argument.Name))}");
        if (users.Contains(file)) Refuse(use, $"the template includes itself: {string.Join(" > ", [.. users, file])}");
        if (!isWhole) return null;
        try
        {
            return (SceneObject)TemplateReader.Read(file, text, assets, given, users);
        }
        catch (TemplateException exception)
        {
            foreach (var error in exception.Errors) errors.Add(use, error.ToString());
            return null;
        }

        void Refuse(System.Xml.IXmlLineInfo place, string message)
        {
            errors.Add(place, message);
            isWhole = false;
        }
    }
}
