/*
 * Keeps the run's company: how each fighter fares, the characters and relics gained, and the
 * options now offered. Options come in through AddOption and leave when one is selected, when they
 * are cleared or when their relic is gone from content. SelectOption moves the chosen one into the
 * acquired relics or characters. Fighters are matched by RefId throughout, and the portal's battle
 * team lives on the player, so removals have to reach it there too.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Who fights in a portal run, who joined there, the relics, and the choice that is open.</summary>
public sealed partial class PortalModel
{
    [JsonProperty("AcquiredCharacters")]
    InventoryItemCollection _acquiredCharacters = new();

    [JsonProperty("AcquiredRelics")]
    List<Relic> _acquiredRelics = [];

    [JsonProperty("PortalOptions")]
    List<PortalRewardOption> _portalOptions = [];

    public List<CharacterParticipation> CharacterStates { get; set; } = [];

    [JsonIgnore]
    public ICharacterInventory AcquiredCharacters => _acquiredCharacters;

    /// <summary>
    /// A live view of the list, so adding or removing a relic while walking it throws.
    /// </summary>
    [JsonIgnore]
    public IEnumerable<Relic> AcquiredRelics => _acquiredRelics;

    [JsonIgnore]
    public IEnumerable<PortalRewardOption> PortalOptions => _portalOptions;

    /// <summary>
    /// True from the first AddOption until SelectOption or ClearPortalOptions empties the list.
    /// </summary>
    public bool HasPendingPortalSelection => _portalOptions.Count > 0;

    public CharacterParticipation? FindParticipation(ICharacterItem character) => FindParticipation(character.RefId);

    public CharacterParticipation? FindParticipation(long characterRefId) =>
        CharacterStates.Find(state => state.Character?.RefId == characterRefId);

    public bool HasAParticipation(ICharacterItem character) => FindParticipation(character) is not null;

    /// <summary>
    /// A new list, so a caller can remove participations while walking it; the entries themselves
    /// are shared.
    /// </summary>
    public List<CharacterParticipation> GetAllParticipations() => [.. CharacterStates];

    public CharacterParticipation GetOrAddParticipation(InventoryItem character, IAnalyticsManager? analytics = null)
    {
        var participation = FindParticipation(character);
        if (participation is null)
        {
            participation = new CharacterParticipation(character);
            CharacterStates.Add(participation);
        }
        // Also reached for a participation that was found, so one that was added without analytics
        // is registered on a later call.
        if (!participation.IsAnalyticsRegistered) analytics?.RegisterAnalyzable(participation, null);
        return participation;
    }

    /// <summary>Forgets how the character fares, the fallen included, and takes it out of the portal's team.</summary>
    public void TryRemoveParticipation(ICharacterItem character, PlayerModel player)
    {
        CharacterStates.RemoveAll(state => state.Character?.RefId == character.RefId);
        FindTeam(player)?.TryRemoveItem((InventoryItem)character);
    }

    /// <summary>Before the run goes: a team that holds somebody who is gone makes the save unreadable.</summary>
    public void RemoveAllAcquiredCharactersFromBattleTeam(PlayerModel player)
    {
        // Must run while _acquiredCharacters is still filled, because that list tells whom to take
        // out of the team.
        if (FindTeam(player) is not { } team) return;
        foreach (var character in _acquiredCharacters.Characters)
            team.TryRemoveItem((InventoryItem)character);
    }

    public void AddCharacter(InventoryItem character) => _acquiredCharacters.AddCharacter(character);

    public void InitializeAcquiredCharacters(ICharacterUpgradeProvider characterProvider)
    {
        foreach (var character in _acquiredCharacters.Characters)
            character.InitCharacterWithDefinition(characterProvider.GetDefinition(character.DefinitionId), characterProvider);
    }

    /// <summary>
    /// Without tags on the run every relic is allowed.
    /// </summary>
    public bool IsRelicAllowedByTags(IReadOnlySet<string> relicTags) =>
        AvailableRelicsTags is null || TagUtility.EvaluateTags(new OrderedSet<string>(relicTags), AvailableRelicsTags);

    /// <summary>What the game has dropped since is neither held nor offered any more.</summary>
    public void ForgetMissingRelics(IReadOnlyList<RelicDefinition> existing)
    {
        // An empty list of existing relics counts each relic as missing and so empties the
        // holdings.
        _acquiredRelics.RemoveAll(IsMissing);
        // Options without a relic, such as characters, stay.
        _portalOptions.RemoveAll(option => option.RelicData is { } relic && IsMissing(relic));

        bool IsMissing(Relic relic) => existing.All(definition => definition.Id != relic.Id);
    }

    public void InitializeAcquiredRelicsAnalytics(IAnalyticsManager? analytics)
    {
        foreach (var relic in _acquiredRelics.Where(relic => !relic.IsAnalyticsRegistered))
            analytics?.RegisterAnalyzable(relic, null);
    }

    public void AddOption(PortalRewardOption option) => _portalOptions.Add(option);

    public void ClearPortalOptions()
    {
        // The views go first, as the options can't be reached from here once the list is cleared.
        foreach (var option in _portalOptions)
            option.DeleteAnalyticsView();
        _portalOptions.Clear();
    }

    public PortalRewardOption GetOption(int index) => _portalOptions[index];

    public int GetOptionCount() => _portalOptions.Count;

    /// <summary>Takes one of the things offered; the others are gone.</summary>
    public void SelectOption(int index, ModelCommandContext context)
    {
        // A wrong index throws here, before anything has changed, and the options stay open.
        var option = GetOption(index);
        if (option.Type == PortalRewardOptionType.Relic)
        {
            var relic = option.RelicData!;
            // Checked before the relic is added, so a failure leaves both the holdings and the
            // offer as they were.
            if (string.IsNullOrEmpty(relic.Id))
                throw new InvalidOperationException("Attempt to add relic with null or empty id");
            context.AnalyticsManager?.RegisterAnalyzable(relic, null);
            _acquiredRelics.Add(relic);
        }
        else
        {
            // Any type other than Relic is handled as a character and needs CharacterData. The
            // portal scope marks the new item as one that joined here, which the portal team's
            // scope admits.
            var character = context.ModelService.Create<InventoryItem>();
            character.SetScope(InventoryItemScope.Portal);
            character.InitWithCharacter(option.CharacterData!);
            AddCharacter(character);
        }
        _portalOptions.Clear();
    }

    /// <summary>
    /// Null when the player has no portal team, in which case the callers have nobody to remove.
    /// </summary>
    static BattleTeamSelectionModel? FindTeam(PlayerModel player) =>
        player.TeamSelection.HasBattleTeam(BattleTeamKeys.PortalModeKey)
            ? player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey)
            : null;
}
