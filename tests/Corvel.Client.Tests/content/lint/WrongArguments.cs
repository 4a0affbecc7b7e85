/*
 * Lines up each effect group's target selector with its effects, because both have a name, an
 * argument type and a JSON object of arguments. FindFaults compares the property names with those
 * that ArgumentRecord describes, then reads the object as its type and lets it validate itself.
 * The mistake lists the names that would be taken.
 */
namespace Corvel.Client.Tests.Content;

using Newtonsoft.Json.Linq;

/// <summary>Do effects and selectors get the arguments that they take, and no others?</summary>
sealed class WrongArguments : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content["AbilityDefinition"]
        from @group in ((AbilityDefinition)record.Read).Effects.EffectGroups
        from taker in (IEnumerable<(string Name, Type? Takes, JObject Given)>)
        [
            (@group.TargetSelectorId.ToString(), @group.TargetSelectorId.ArgumentsType(), @group.SelectorArguments),
            .. @group.EffectDefinitions.Select(effect => (effect.EffectId.ToString(), effect.EffectId.ArgumentsType(), effect.Arguments)),
        ]
        from fault in FindFaults(taker.Takes, taker.Given)
        select record.Mistake($"{taker.Name} {fault}", $"It takes {string.Join(", ", NamesOf(taker.Takes).DefaultIfEmpty("nothing"))}");

    static IEnumerable<string> FindFaults(Type? takes, JObject given)
    {
        // Reading the JSON into its type need not complain about a misspelt name, so names are
        // compared first, with exact case.
        foreach (var unknown in given.Properties().Select(property => property.Name).Except(NamesOf(takes)))
            yield return $"has no \"{unknown}\"";
        if (takes is not null && Record.Exception(() => ((IValidData)given.ToObject(takes)!).ThrowIfInvalid()) is { } error)
            yield return $"cannot use {given.ToString(Newtonsoft.Json.Formatting.None)}: {error.Message}";
    }

    /// <summary>
    /// No type means no arguments: whatever is given is then unknown, and the mistake says that it
    /// takes nothing.
    /// </summary>
    static IEnumerable<string> NamesOf(Type? takes) => takes is null ? [] : ArgumentRecord.Describe(takes).Select(argument => argument.Name);
}
