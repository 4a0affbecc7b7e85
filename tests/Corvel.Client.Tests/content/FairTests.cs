/*
 * Plays through one week of the fair with a player who has finished everything else, and expects
 * all its games to be won. The test first opens new weeks until one holds the two games it wants.
 * Then it visits fourteen times, each time sending out errands, pulling a hero, promoting doubles
 * and fighting the club boss. Open moves the session's clock and resets the recurring quest, and
 * all helpers work on the same session.
 */
namespace Corvel.Client.Tests.Content;

using Corvel.DevTools;
using Corvel.Model.BulletinBoard;
using Corvel.Model.EventQuests;

/// <summary>The weekly fair for somebody who has nothing left to finish: no mission, no diary, no level.</summary>
public sealed class FairTests
{
    const string Summoning = "FriendsAndNeighbours";
    const long Hour = 60 * 60 * 1000;

    readonly PlayerSession session = new(content: ShippedContent.Load());

    PlayerModel Player => session.Player;

    EventQuestModel Fair => Player.EventQuestsListModel.GetEventQuestModel("Weekly");

    [Fact]
    public void AUsualWeekWinsAllSixGames()
    {
        foreach (var step in PreparedPlayer.AllDone.Steps(Player, session.Content)) session.Run((ModelCommand)step);
        MoorWalker.Arrive(session);
        // Each round jumps an hour past the next reset and so draws a new week. The loop goes on
        // until Fair_12 and Fair_15 stand in the same week.
        do Open(Fair.ResetTimestamp + Hour);
        while (!Holds("Fair_12") || !Holds("Fair_15"));

        for (var visit = 0; visit < 14; visit++)
        {
            SendOutErrands();
            session.Send(new GachaOnePullCommand(session.Inventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, Summoning, useCostA: true));
            PromoteDoubles();
            FightClubBoss();
            if (visit == 0) Assert.True(new MoorWalker(session, "CampaignBread").Open().ExploreStage());
            // Thirteen steps of 12 hours make 156. With the hour at the start the last visit falls
            // in hour 157 of a week's 168, so the fair is not reset before the check.
            if (visit < 13) Open(session.Services.Time + 12 * Hour);
        }

        // Unfinished games are turned into text with their progress, so a failure names what was
        // missed and by how much.
        Assert.Empty(Fair.TaskModels!.Where(game => !game.GetCompleted(session.Inventory.AsBlackboard()))
            .Select(game => $"{game.DefinitionId}: {game.GetProgress(session.Inventory.AsBlackboard())} of {game.RequiredProgress}"));
    }

    bool Holds(string game) => Fair.TaskModels!.Exists(task => task.DefinitionId == game);

    void Open(long time)
    {
        session.Services.Time = time;
        session.Send(new ResetRecurringEventQuestCommand(
            Player.EventQuestsListModel, session.Inventory, Player.AvailabilityResolver, Player.EventRuleBrokerModel, Player.Inbox));
    }

    /// <summary>For each craft that an errand asks for, the best who is at home. Some errands stay on the board.</summary>
    void SendOutErrands()
    {
        var board = Player.BulletinBoardModel;
        session.Send(new RefreshBulletinBoardCommand(board, session.Inventory));
        // The copy allows the commands in the loop to change the board. An empty place is null,
        // which is neither Completed nor Inactive, and is skipped.
        foreach (var (place, errand) in board.Quests.Index().ToList())
        {
            if (errand?.QuestState == QuestState.Completed) session.Send(new ClaimQuestRewardsCommand(Player, board, Player.EventRuleBrokerModel, place));
            if (errand?.QuestState != QuestState.Inactive) continue;
            List<ICharacterItem> team = [];
            // Takes the rarest free hero of the craft who is not yet in the team. If there is
            // none, nobody is added, and RequirementsMet decides whether the errand is sent.
            foreach (var craft in errand.Requirements.Factions)
                team.AddRange(session.Inventory.Characters.Where(hero => hero.Faction == craft && !team.Contains(hero) && board.AreCharactersAvailable([hero])).OrderByDescending(hero => hero.Rarity).Take(1));
            if (errand.Requirements.RequirementsMet(team)) session.Send(new DispatchQuestCommand(board, Player.EventRuleBrokerModel, place, [.. team]));
        }
    }

    void FightClubBoss()
    {
        var boss = session.Content.GetGameData().ClubBossDefinitions[^1];
        var health = session.Content.GetEnemyProvider().GetDefinition(boss.BossDefinitionId!).Health;
        session.Run(new StartClubBossBattleCommand(Player, Player.CurrentMission, new ClubBossBattleCreator(), boss, (long)health));
        session.Run(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        session.Run(new StartBattleCommand(Player.BattleModel!));
        var fighter = new AutoBattler(Player.BattleModel!, new CommandPlayer(Player.BattleModel!, session.Run), new RandomModel(1), new NullLogger(), default);
        // NextMove makes the move itself and returns false when no more is to be done, so the loop
        // needs no body. The random model has a fixed seed, which lets the fight repeat.
        while (fighter.NextMove())
        {
        }
        session.Run(new BattleEndCommand(Player));
    }

    void PromoteDoubles()
    {
        // With nothing to promote no command is sent.
        if (Player.GetRequiredSingleton<IAutoPromotionManager>().TryCreatePromotions(out var steps, _ => true))
            session.Send(new RarityUpCharacterModelCommand(Player, [.. steps.Cast<RarityUpStep>()]));
    }
}
