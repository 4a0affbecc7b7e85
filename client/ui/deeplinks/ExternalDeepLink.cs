namespace Corvel.UI;

/// <summary>A link from outside the game. Without a definition it leads nowhere.</summary>
public sealed record ExternalDeepLink(IDeepLinkDefinition? DeeplinkDefinition) : IDeepLink
{
    public string DeepLinkAddress => DeeplinkDefinition?.TargetStateId ?? "";

    public string DeepLinkFeature => DeeplinkDefinition?.RequiredFeatureUnlock ?? "";

    public bool IsMasterEnabled => DeeplinkDefinition is { MasterEnabled: true };
}
