/*
 * Plays campaign battles to their end through session commands and records how they went. Win is
 * the usual way in: before each attempt ChooseTeam refills the battle team from GetFighters, then
 * Fight sets up the battle, lets an AutoBattler play it and adds to Results. Fight called directly
 * uses whatever team is already set. Health is read anew from the campaign each time, so the order
 * of fighters follows their wounds.
 */
namespace Corvel.Tests;

/// <summary>Fights the battles of the moor with whoever still stands, the strongest first.</summary>
sealed class MoorFights(PlayerSession session)
{
    /// <summary>Who loses a battle so often gives up.</summary>
    const int MaxAttempts = 5;

    /// <summary>How each battle went: the place, whether it was won, and the health that the team had left.</summary>
    public List<(string PlaceId, bool IsWon, double HealthLeft)> Results { get; } = [];

    /// <summary>Those who may fight; everybody the player has when empty.</summary>
    public HashSet<string> Team { get; } = [];

    /// <summary>
    /// Sees only as many of the strongest as fit in a team. Somebody fallen sorts last with a
    /// product of zero, and so goes unnoticed while enough others stand.
    /// </summary>
    public bool IsAnybodyHurt(ICampaignProgressModel campaign) =>
        GetFighters(campaign).Take(BattleTeamSelectionModel.MaxBattleTeamSize).Any(hero => GetHealth(campaign, hero) < 0.6);

    /// <summary>
    /// False means either five losses or nobody left to send.
    /// </summary>
    public bool Win(CampaignProgressModel campaign, string placeId)
    {
        for (var attempt = 0; attempt < MaxAttempts && ChooseTeam(campaign); attempt++)
        {
            if (Fight(campaign, placeId) == EndCondition.Victory) return true;
        }
        return false;
    }

    public EndCondition Fight(CampaignProgressModel campaign, string placeId, bool flees = false)
    {
        var player = session.Player;
        session.Send(new RemoveDeadCharactersFromAdventureBattleTeamCommand(campaign, player.TeamSelection));
        session.Send(new InitializeAdventureBattleCommand(player, campaign, placeId));
        session.Run(new InitializeBattleCommand(player, player.CurrentMission, null));
        var battle = player.BattleModel!;
        session.Run(new StartBattleCommand(battle));
        // A fled battle returns before Results and BattleEndCommand.
        if (flees)
        {
            session.Run(new BattleFleeCommand(player));
            return EndCondition.Flee;
        }
        // The count of recorded battles is the seed: 0 for the first, 1 for the second. A retry
        // after a loss therefore plays with another seed, yet a whole run can be repeated.
        var fighter = new AutoBattler(battle, new CommandPlayer(battle, session.Run), new RandomModel(Results.Count), new NullLogger(), default);
        while (!battle.HasBattleEnded && fighter.NextMove())
        {
        }
        var result = battle.EndResult!.EndCondition;
        Results.Add((placeId, result == EndCondition.Victory, battle.BattleTeam.Models.Average(hero => (double)hero.GetNormalizedHealth())));
        session.Run(new BattleEndCommand(player));
        return result;
    }

    /// <summary>False when nobody can stand any more.</summary>
    public bool ChooseTeam(CampaignProgressModel campaign)
    {
        var team = session.Player.TeamSelection.GetBattleTeam(campaign.BattleTeamId);
        session.Run(_ =>
        {
            team.Clear();
            // Of several heroes with one definition, DistinctBy keeps the first, which is the
            // strongest here.
            foreach (var fighter in GetFighters(campaign).Where(hero => GetHealth(campaign, hero) > 0).DistinctBy(hero => hero.DefinitionId))
            {
                if (!team.AddItem(((InventoryItem)fighter).ToRef())) break;
            }
        });
        return team.Characters.Any();
    }

    /// <summary>
    /// Team limits only the player's own heroes; allies always come along. Power 1000 at half
    /// health counts 500 and stands behind power 600 unhurt.
    /// </summary>
    IEnumerable<ICharacterItem> GetFighters(ICampaignProgressModel campaign) => session.Player.AdventureModel!
        .GetAllyInventory(campaign.CampaignDefinitionId).Characters
        .Concat(session.Player.MainInventory.Characters.Where(hero => Team.Count == 0 || Team.Contains(hero.DefinitionId)))
        .OrderByDescending(hero => (double)hero.Power * (double)GetHealth(campaign, hero));

    static FixedPoint GetHealth(ICampaignProgressModel campaign, ICharacterItem hero) =>
        campaign.CharacterStatsProvider.GetNormalizedCharacterHealthByRefId(hero.RefId);
}
