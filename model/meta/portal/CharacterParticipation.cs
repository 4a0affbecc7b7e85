namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>How one character fares in a portal run: what it carries from battle to battle.</summary>
public sealed class CharacterParticipation : IAnalyzable
{
    CharacterParticipationAnalytics? _analytics;

    [JsonProperty]
    ModelRef<InventoryItem>? _characterRef;

    public CharacterParticipation()
    {
    }

    public CharacterParticipation(InventoryItem character) => _characterRef = character.ToRef();

    /// <summary>1 is full; nobody lives at 0.</summary>
    public FixedPoint HealthPercentage { get; set; }

    public FixedPoint ManaPercentage { get; set; }

    [JsonIgnore]
    public ICharacterItem? Character => _characterRef?.Ref;

    public FixedPoint GetCurrentHealth() => (Character?.MaxHealth ?? 0) * HealthPercentage;

    public FixedPoint GetCurrentMana() => (Character?.MaxMana ?? 0) * ManaPercentage;

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new CharacterParticipationAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }
}
