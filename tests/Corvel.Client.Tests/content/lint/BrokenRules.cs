namespace Corvel.Client.Tests.Content;

/// <summary>Can every rule about the player be answered on the first day?</summary>
sealed class BrokenRules : IContentCheck
{
    static readonly HashSet<string> s_rules =
    [
        "Requirement", "UnlockRequirement", "AvailabilityRule", "ClaimableRule", "Rule", "DisplayCondition", "AssetLoadRule", "RequireAssetLoadRule",
        "CatchupExpression", "TriggerRequirements", "ExternalEventParameterValueExpression",
    ];

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var player = new PlayerSession(content: content.Game).Player;
        return from record in content.Records
               from member in record.Written.Properties()
               where s_rules.Contains(member.Name) && (string?)member.Value is { Length: > 0 }
               let fault = Record.Exception(() => player.EvaluateExpression((string)member.Value!))
               where fault is not null
               select record.Mistake($"{member.Name} \"{member.Value}\" cannot be answered for a new player: {fault.Message}", "Use only what rules about players may name");
    }
}
