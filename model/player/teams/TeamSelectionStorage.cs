/*
 * Keeps the battle teams in a dictionary that holds its insertion order, keyed by game mode.
 * Initialize, or a load from JSON, must supply that dictionary first, since the other members
 * reach it through a property that throws while it is null. Later teams are either copied from the
 * story team under a scope of their own or handed over ready-made. Membership queries and removal
 * walk the teams one by one.
 */
namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>Holds the battle teams by key. The story team is the first; all others begin as its copy.</summary>
public sealed class TeamSelectionStorage : Model, ITeamSelectionStorage
{
    [JsonProperty("BattleTeams")]
    OrderedDictionary<string, BattleTeamSelectionModel>? _battleTeams;

    OrderedDictionary<string, BattleTeamSelectionModel> BattleTeams => _battleTeams ?? throw new InvalidOperationException(
        "TeamSelectionStorage hasn't been initialized yet. Call the Initialize method to initialize it.");

    /// <summary>Fills the story team with the player's strongest.</summary>
    public void Initialize(ModelCommandContext context, PlayerModel player)
    {
        context.ThrowIfNull(nameof(context));
        player.ThrowIfNull(nameof(player));
        // A store whose teams came from JSON counts as initialized too, so saved teams are not
        // overwritten.
        if (_battleTeams is not null)
            throw new InvalidOperationException($"Cannot initialize {GetType().FullName}! It has already been initialized.");
        if (player.MainInventory is null)
            throw new InvalidOperationException("Cannot init Story mode battle team with a null player.MainInventory.");

        var storyTeam = context.ModelService.Create<BattleTeamSelectionModel>();
        storyTeam.SetScope(InventoryItemScope.Global);
        foreach (var character in player.MainInventory.Characters.SortRosterOnlyByLevel())
        {
            // The first refusal ends the filling, so the roster's order decides who gets a place.
            if (!storyTeam.AddItem(((InventoryItem)character).ToRef())) break;
        }
        // Assigned last: if anything above throws, the store stays uninitialized and Initialize
        // can be called again.
        _battleTeams = new() { [BattleTeamKeys.StoryModeKey] = storyTeam };
    }

    public bool HasBattleTeam(string gameModeKey) => BattleTeams.ContainsKey(gameModeKey);

    public BattleTeamSelectionModel GetBattleTeam(string gameModeKey) => BattleTeams.TryGetValue(gameModeKey, out var team)
        ? team
        : throw new InvalidOperationException(
            $"Cannot get non-existent battle team for game mode {gameModeKey}! Use HasBattleTeam to check if the battle team exists.");

    public bool IsCharacterInAnyBattleTeam(ICharacterItem character) =>
        BattleTeams.Values.Any(team => Has(team, character));

    public bool IsCharacterInBattleTeamWithScope(ICharacterItem character, InventoryItemScope scope) =>
        BattleTeams.Values.Any(team => team.IsScope(scope) && Has(team, character));

    /// <summary>
    /// A team that loses its last member here keeps its key, so HasBattleTeam still answers true
    /// for it.
    /// </summary>
    public void RemoveFromAllBattleTeams(InventoryItem character)
    {
        foreach (var team in BattleTeams.Values)
            team.TryRemoveItem(character);
    }

    public bool TryInitializeBattleTeam(ModelCommandContext context, InventoryItemScope teamScope, string gameModeKey)
    {
        context.ThrowIfNull(nameof(context));
        gameModeKey.ThrowIfNullOrEmpty(nameof(gameModeKey));
        if (!BattleTeams.TryGetValue(BattleTeamKeys.StoryModeKey, out var storyTeam))
            throw new InvalidOperationException(
                $"Something went wrong, battle team for {BattleTeamKeys.StoryModeKey} has not yet been initialized!");
        // Asked before a model is created, so a refusal leaves no stray team behind. The story key
        // itself ends here with false.
        if (HasBattleTeam(gameModeKey)) return false;

        var team = context.ModelService.Create<BattleTeamSelectionModel>();
        // The scope must be set before the copy, which admits members by it.
        team.SetScope(teamScope);
        team.CopySelection(storyTeam);
        BattleTeams.Add(gameModeKey, team);
        return true;
    }

    /// <summary>
    /// Stores the team as it is: no scope is set, no story member is copied and no story team is
    /// needed. On false the earlier team stays.
    /// </summary>
    public bool TryInitializeBattleTeam(BattleTeamSelectionModel battleTeam, string gameModeKey)
    {
        battleTeam.ThrowIfNull(nameof(battleTeam));
        gameModeKey.ThrowIfNullOrEmpty(nameof(gameModeKey));
        return BattleTeams.TryAdd(gameModeKey, battleTeam);
    }

    public bool TryDeleteBattleTeam(string gameModeKey, IModelManager modelManager)
    {
        // The key goes before the model is deleted, so no lookup can return a deleted team.
        if (!BattleTeams.Remove(gameModeKey, out var team)) return false;
        modelManager.Delete(team);
        return true;
    }

    /// <summary>
    /// A copy in insertion order, so callers may add or delete teams while going through it.
    /// </summary>
    public List<string> GetAllBattleTeamKeys() => [.. BattleTeams.Keys];

    /// <summary>
    /// Compares by identity: another object describing the same character is not a match.
    /// </summary>
    static bool Has(BattleTeamSelectionModel team, ICharacterItem character) =>
        team.Characters.Any(member => ReferenceEquals(member, character));
}
