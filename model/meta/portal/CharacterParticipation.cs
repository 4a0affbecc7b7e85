/*
 * Keeps health and mana as fractions of the character's maximum, so the absolute values follow
 * when that maximum changes.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>How one character fares in a portal run: what it carries from battle to battle.</summary>
public sealed class CharacterParticipation : ParticipationBase, IAnalyzable
{
    CharacterParticipationAnalytics? _analytics;

    [JsonProperty]
    ModelRef<InventoryItem>? _characterRef;

    public CharacterParticipation()
    {
    }

    public CharacterParticipation(InventoryItem character)
    {
        _characterRef = character.ToRef();
        HealthPercentage = 1;
    }

    [JsonIgnore]
    public ICharacterItem? Character => _characterRef?.Ref;

    public bool IsAnalyticsRegistered => _analytics is not null;

    public void RestoreHealth() => HealthPercentage = 1;

    public void ClearMana() => ManaPercentage = 0;

    /// <summary>
    /// A maximum of 200 at 0.5 gives 100; without a character the result is 0.
    /// </summary>
    public FixedPoint GetCurrentHealth() => (Character?.MaxHealth ?? 0) * HealthPercentage;

    public FixedPoint GetCurrentMana() => (Character?.MaxMana ?? 0) * ManaPercentage;

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new CharacterParticipationAnalytics(this);

    public void DeleteAnalyticsView()
    {
        // Expired before it is dropped, because a caller of GetAnalyticsView may still hold it.
        // The next request makes a new view.
        _analytics?.SetExpired();
        _analytics = null;
    }
}
