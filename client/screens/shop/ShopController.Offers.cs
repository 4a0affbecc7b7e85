namespace Corvel.UI;

/// <summary>Offers that the player alone is made, once, when something has happened that calls for them.</summary>
public sealed partial class ShopController
{
    /// <summary>Those that stand and have not been taken, the oldest of the content first.</summary>
    public IReadOnlyList<ShopProductViewModel> GetActiveSituationalOffers() =>
        [.. Products.Where(product => product.IsSituationalOffer && product.CanPurchase && product.GetExpirationTime > _commandPipeline.Time)];

    /// <summary>One that the player has not looked at.</summary>
    public ShopProductViewModel? GetUnseenOffer() => GetActiveSituationalOffers().FirstOrDefault(offer => Shop.HasNonVisitedShopProduct(offer.Id));

    /// <summary>From now on everything that the player does may be an occasion.</summary>
    public void LoadContextualRuleData()
    {
        foreach (var rule in _shopData.ShopRules.Where(rule => rule.RuleEvent != GameEvent.None))
            _player.EventRuleBrokerModel.AddRuleListener(rule, (_, _) => OnRuleMatched(rule).Forget());
    }

    /// <summary>The command that tells of the occasion is still at work when this is called.</summary>
    async Task OnRuleMatched(ShopRuleDefinition rule)
    {
        await Loop.NextFrame();
        if (!_player.IsFeatureUnlocked(FeatureUnlock.SituationalOffers)
            || Products.FirstOrDefault(product => product.IsSituationalOffer && product.Definition.RuleId == rule.Id) is not { } offer
            || Shop.GetShopProductState(offer.Id) is not null || !rule.HasAvailabilityRule || !_player.AvailabilityResolver.EvaluateRule(rule.Rule!)) return;
        _commandPipeline.ExecuteCommand(new AddShopProductStateCommand(Shop, offer.Id));
        Schedule($"Offer_{offer.Id}_End", offer.GetExpirationTime);
    }
}
