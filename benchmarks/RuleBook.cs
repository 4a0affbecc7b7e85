/*
 * Writes a reference sheet to the console from the game's own enums and from RuleNames,
 * ArgumentRecord and TemporaryEffectKind, so that a new event, selector or effect shows up without
 * a change here. Run goes through the sections in order: Head opens one, the Describe methods turn
 * a set of names or an argument type into words, and Print lays these out in a column beside the
 * entry's name.
 */
namespace Corvel.Benchmarks;

/// <summary>Prints what an ability can be written with: events, names for conditions, selectors and effects.</summary>
static class RuleBook
{
    const int Width = 120;

    public static int Run(string[] args)
    {
        Head("Conditions of a trigger, \"TriggerCondition\": Source.LocalId is the ability's owner");
        foreach (var trigger in Enum.GetValues<TriggerId>().Except([TriggerId.None]))
            Print(trigger.ToString(), RuleNames.OfEvents.TryGetValue(trigger, out var names) ? Describe(names) : ["takes no condition"]);

        Head("Conditions of a group of effects, \"Condition\"");
        Print("", Describe(RuleNames.OfGroups));
        Head("Rules that prefer some targets, \"TargetFilterPriorityExpressions\"");
        Print("", Describe(RuleNames.OfTargets));

        Head("What they mean");
        Print("a fighter", [.. RuleNames.OfFighter, "HasTag(\"Boss\")"]);
        Print("a kind", RuleNames.OfKind);
        Print("a gem", RuleNames.OfGem);
        Print("colours", Enum.GetNames<FactionColor>().Select(name => $"FactionColor.{name}"));
        Print("matches", Enum.GetNames<Model.MatchType>().Select(name => $"MatchType.{name}"));

        Head("Selectors, \"TargetSelectorId\", with their \"SelectorArguments\"");
        // The groups come in the order in which the enum first mentions each target type. A
        // selector without an argument type stands there bare, without brackets.
        foreach (var kind in Enum.GetValues<TargetSelectorId>().GroupBy(id => id.TargetSelectorTargetType()))
            Print(kind.Key.ToString(), kind.Select(id => id.ArgumentsType() is { } arguments ? $"{id}({string.Join(", ", Describe(arguments))})" : id.ToString()));

        Head("Effects, \"EffectId\", with their \"Arguments\"");
        // An effect without arguments still gets its line, with the name alone.
        foreach (var effect in Enum.GetValues<EffectId>())
            Print(effect.ToString(), effect.ArgumentsType() is { } arguments ? Describe(arguments) : []);

        Head("Temporary effects, with Arg1, Arg2 and Arg3 of AddTemporaryEffect");
        foreach (var kind in TemporaryEffectKind.All)
            Print(kind.Id.ToString(), [$"({kind.Arguments})", kind.IsPositive ? "good" : "bad"]);
        return 0;
    }

    static IEnumerable<string> Describe(RuleNames names) =>
    [
        .. names.Fighters.Select(format => Write(format, "a fighter")),
        .. names.Kinds.Select(format => Write(format, "a kind")),
        .. names.Gems.Select(format => Write(format, "a gem")),
        .. names.Values.Keys,
        .. names.Methods.Select(method => method + "(text)"),
    ];

    /// <summary>
    /// Fills the gap in a name's pattern: "{0}.Level" with "a fighter" would become "&lt;a
    /// fighter&gt;.Level".
    /// </summary>
    static string Write(string format, string what) => string.Format(null, format, $"<{what}>");

    static IEnumerable<string> Describe(Type arguments) =>
        ArgumentRecord.Describe(arguments).Select(argument => $"{argument.Name}: {DescribeValue(argument.Type)}");

    /// <summary>
    /// An enum is spelled out as its values, which tells a writer what may be put there.
    /// TemporaryEffectId is held back and shows its type name only, because its values fill a
    /// section of their own.
    /// </summary>
    static string DescribeValue(Type type) =>
        type == typeof(FixedPoint) ? "number"
        : type == typeof(int) || type == typeof(long) ? "whole number"
        : type == typeof(bool) ? "true or false"
        : type == typeof(string) ? "text"
        : type == typeof(int[]) ? "[whole numbers]"
        : type == typeof(List<int[]>) ? "[[whole numbers]]"
        : type.IsEnum && type != typeof(TemporaryEffectId) ? string.Join('|', Enum.GetNames(type))
        : type.Name;

    static void Head(string title) => Console.WriteLine($"\n{title}");

    /// <summary>A name with what belongs to it, in as many lines as that takes.</summary>
    static void Print(string name, IEnumerable<string> words)
    {
        const int Indent = 34;
        var line = $"  {name}".PadRight(Indent);
        foreach (var word in words)
        {
            // A word may end exactly at Width: with 100 characters in the line, one of 20 still
            // fits and one of 21 starts a new line. The second condition keeps a word that is too
            // long for any line from leaving an empty one before it.
            if (line.Length + word.Length > Width && line.Length > Indent)
            {
                Console.WriteLine(line.TrimEnd());
                line = new string(' ', Indent);
            }
            line += word + "  ";
        }
        Console.WriteLine(line.TrimEnd());
    }
}
