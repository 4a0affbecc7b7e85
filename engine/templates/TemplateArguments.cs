namespace Corvel.Engine;

using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

/// <summary>A name that a template fills with what its user gives.</summary>
/// <param name="Value">Used where nothing is given.</param>
sealed record TemplateArgument(string Name, string Value, bool IsNeeded, int Line);

/// <summary>
/// Fills the arguments of a template into its text, before anything is read: {Icon} becomes what was given as Icon, and an
/// element whose "if" is empty or "false" then is left out.
/// </summary>
static partial class TemplateArguments
{
    const string NeedsElement = "Needs";
    const string TakesElement = "Takes";
    const string Condition = "if";

    /// <summary>The attributes of an including object that are arguments: those that begin with a capital.</summary>
    public static IEnumerable<XAttribute> GivenBy(XElement use) => use.Attributes().Where(attribute => char.IsUpper(attribute.Name.LocalName[0]));

    /// <summary>Takes the list of arguments out of the first element of a template.</summary>
    public static IReadOnlyList<TemplateArgument> Take(XElement root)
    {
        var lists = root.Elements().Where(element => element.Name.LocalName is NeedsElement or TakesElement).ToList();
        lists.ForEach(list => list.Remove());
        return
        [
            .. from list in lists
               from attribute in list.Attributes()
               select new TemplateArgument(attribute.Name.LocalName, attribute.Value, list.Name.LocalName == NeedsElement, ((IXmlLineInfo)attribute).LineNumber),
        ];
    }

    public static void Fill(XElement root, IReadOnlyList<TemplateArgument> arguments, IReadOnlyDictionary<string, string> given, TemplateErrors errors)
    {
        var values = arguments.ToDictionary(argument => argument.Name, argument => given.GetValueOrDefault(argument.Name, argument.Value));
        foreach (var element in root.DescendantsAndSelf().ToList())
        {
            foreach (var attribute in element.Attributes()) attribute.Value = FillText(attribute, attribute.Value, values, errors);
            foreach (var text in element.Nodes().OfType<XText>()) text.Value = FillText(text, text.Value, values, errors);
            if (element.Attribute(Condition) is not { } condition) continue;
            condition.Remove();
            if (!Holds(condition.Value) && element != root) element.Remove();
        }
    }

    /// <summary>"!" turns a condition round.</summary>
    static bool Holds(string condition) => condition is ['!', .. var rest] ? !Holds(rest) : condition is not ("" or "false");

    static string FillText(IXmlLineInfo place, string text, Dictionary<string, string> values, TemplateErrors errors) =>
        !text.Contains('{') ? text : Place().Replace(text, match =>
        {
            if (values.TryGetValue(match.Groups[1].Value, out var value)) return value;
            errors.Add(place, $"the template neither needs nor takes an argument {match.Value}");
            return "";
        });

    [GeneratedRegex(@"\{([A-Z]\w*)\}")]
    private static partial Regex Place();
}
