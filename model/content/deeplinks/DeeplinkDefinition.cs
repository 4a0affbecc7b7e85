namespace Corvel.Model.Ged;

/// <summary>A link from outside the game that players may follow.</summary>
[ContentType("Deeplink Definitions", "Deeplinks", "{ContentType}", true)]
public sealed class DeeplinkDefinition : IDeepLinkDefinition
{
    public DeeplinkDefinition()
    {
    }

    public DeeplinkDefinition(string id, string targetStateId, bool masterEnabled, string requiredFeatureUnlock)
    {
        Id = id;
        TargetStateId = targetStateId;
        MasterEnabled = masterEnabled;
        RequiredFeatureUnlock = requiredFeatureUnlock;
    }

    public string Id { get; init; } = null!;

    /// <summary>The route to open: paths of states separated by commas, each with an optional parameter after a colon.</summary>
    public string TargetStateId { get; init; } = "";

    public bool MasterEnabled { get; init; }

    /// <summary>The name of a <see cref="FeatureUnlock"/> that must be open; empty when none need be.</summary>
    public string RequiredFeatureUnlock { get; init; } = "";
}
