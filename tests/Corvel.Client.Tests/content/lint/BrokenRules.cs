/*
 * Evaluates the rules about players, found by member name in the written JSON, for one newly made
 * player and reports those that throw. TriggerRequirements go to the client's evaluator, the
 * others to the player.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Can every rule about the player be answered on the first day, by whoever is asked?</summary>
sealed class BrokenRules : IContentCheck
{
    /// <summary>
    /// A rule is tried only if its member is listed here and stands directly in the record, since
    /// nested objects are not searched.
    /// </summary>
    static readonly HashSet<string> s_rules =
    [
        "Requirement", "UnlockRequirement", "AvailabilityRule", "ClaimableRule", "Rule", "DisplayCondition", "AssetLoadRule", "RequireAssetLoadRule",
        "CatchupExpression", "TriggerRequirements", "ExternalEventParameterValueExpression",
    ];

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        // Some rules ask what is on the screen.
        using var world = new World();
        var player = new PlayerSession(content: content.Game).Player;
        var screens = new ClientExpressionEvaluator(player, content.Game);
        // The list is filled before the method returns. A lazy query would evaluate its rules only
        // after the world had been disposed.
        return
        [
            .. from record in content.Records
               from member in record.Written.Properties()
               where s_rules.Contains(member.Name) && (string?)member.Value is { Length: > 0 }
               let rule = (string)member.Value!
               let fault = Record.Exception(() => member.Name == "TriggerRequirements" ? screens.Evaluate(rule) : player.EvaluateExpression(rule))
               where fault is not null
               select record.Mistake($"{member.Name} \"{rule}\" cannot be answered for a new player: {fault.Message}", "Use only what rules about players may name"),
        ];
    }
}
