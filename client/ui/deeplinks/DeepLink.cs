namespace Corvel.UI;

/// <summary>A link that the game itself sets. Two are the same when they lead to the same place under the same condition.</summary>
public readonly struct DeepLink : IDeepLink, IEquatable<DeepLink>
{
    public DeepLink(string deepLinkAddress, string deepLinkFeature) => (DeepLinkAddress, DeepLinkFeature) = (deepLinkAddress, deepLinkFeature);

    public DeepLink(IDeepLinkDefinition definition) : this(definition.TargetStateId, definition.RequiredFeatureUnlock) => DeeplinkDefinition = definition;

    public string DeepLinkAddress { get; }

    public string DeepLinkFeature { get; }

    public IDeepLinkDefinition? DeeplinkDefinition { get; }

    public bool IsMasterEnabled => DeeplinkDefinition?.MasterEnabled ?? true;

    public bool Equals(DeepLink other) => (DeepLinkAddress, DeepLinkFeature) == (other.DeepLinkAddress, other.DeepLinkFeature);

    public override bool Equals(object? obj) => obj is DeepLink other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(DeepLinkAddress, DeepLinkFeature);
}
