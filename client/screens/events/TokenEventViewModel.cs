namespace Corvel.UI.Events;

/// <summary>A festival: what it is called, how long its tokens can be earned, where, and what they buy.</summary>
public sealed class TokenEventViewModel(TokenEventDefinition definition, ILocalizationProvider texts, PlayerModel player, ICommandPipeline pipeline) : IViewModel
{
    /// <summary>So long before its end the last tasks close.</summary>
    public const long TokenEarnMargin = 48 * UnitUtility.HourMs;

    public TokenEventDefinition EventDefinition => definition;

    public string EventNameLocalized => texts.Get(definition.EventHubTitleLocalizationKey ?? $"TokenEvent.{definition.Id}.Name");

    public string BannerPath => definition.BannerImageAddress ?? "";

    public long EventEndTime => definition.EndDate;

    /// <summary>Some stay for ever.</summary>
    public bool HasEndTimer => EventEndTime > 0;

    /// <summary>In Unix milliseconds; 0 when it is past, or never comes.</summary>
    public long TokenEarnEndTime => definition.EndDate - TokenEarnMargin is var end && pipeline.Time < end ? end : 0;

    public bool HasEarnTimer => TokenEarnEndTime > 0;

    public bool CanEarnTokens => HasEarnTimer || !HasEndTimer;

    public string GetTokensText => texts.Get(string.IsNullOrEmpty(definition.FeatureGetTokensLocalizationId) ? "Label.Event.Get.Tokens" : definition.FeatureGetTokensLocalizationId);

    public IEnumerable<TokenEventLinkViewModel> GetTokenSourceLinks => CreateLinks(definition.TokenSourceLinks);

    /// <summary>The festival's own games come first. None when nothing gives tokens any more.</summary>
    public TokenEventLinkViewModel? Games => GetTokenSourceLinks.FirstOrDefault();

    public IEnumerable<TokenEventLinkViewModel> GetTokenUsageLinks => CreateLinks(definition.TokenUsageLinks);

    /// <summary>The festival's tasks close before its stall.</summary>
    IEnumerable<TokenEventLinkViewModel> CreateLinks(IEnumerable<TokenEventLinkDefinition> links) => links
        .Where(link => DeepLinkToStateClientCommand.IsOn(link.TargetStateId, player))
        .Select(link => new TokenEventLinkViewModel(link, texts, player.AvailabilityResolver));
}

/// <summary>Leads to a place where tokens are earned or spent.</summary>
public sealed class TokenEventLinkViewModel(TokenEventLinkDefinition definition, ILocalizationProvider texts, IAvailabilityResolverModel resolver) : IViewModel
{
    public string LabelText => texts.Get(definition.Label);

    public string ImagePath => definition.TargetIconPath;

    public bool HasRequiredFeature => definition.RequiredFeatureUnlock.Length > 0;

    public string RequiredFeature => definition.RequiredFeatureUnlock;

    public bool IsAvailable => !HasRequiredFeature || resolver.IsFeatureUnlocked(definition.RequiredFeatureUnlock);

    public bool IsStoreLink => definition.EventStoreRootId.Length > 0;

    public string StoreRootId => definition.EventStoreRootId;

    public string StoreSectionId => definition.StoreSectionId;

    public DeepLink DeepLink => definition.TargetStateId.Length > 0 ? new(definition.TargetStateId, definition.RequiredFeatureUnlock) : default;
}
