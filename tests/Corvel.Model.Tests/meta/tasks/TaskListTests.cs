/*
 * Checks how daily tasks, the chest, achievements and the daily login count events, pay out and
 * start over. Events go in through the rule broker, claims go through commands, and the results
 * are read back from the task list and the inventory. Some tests save the session and replace it
 * by one loaded from that save, to see what a start does with stored progress and reset times.
 */
namespace Corvel.Model.Tests.Meta;

/// <summary>Days and weeks begin at six; the first session is on a Tuesday evening.</summary>
public sealed class TaskListTests
{
    /// <summary>
    /// 86,400,000 milliseconds. Times here are Unix milliseconds, so Reset divided by Day leaves
    /// 21,600,000, which is six hours UTC.
    /// </summary>
    const long Day = 24 * 60 * 60_000;

    /// <summary>06:00 on the next day.</summary>
    const long Reset = 1_700_028_000_000;

    /// <summary>
    /// Not readonly, because tests put a reloaded session in its place. The helpers below read the
    /// field on each call; models fetched before a reload belong to the old session.
    /// </summary>
    PlayerSession session = new(content: CreateContent());

    [Fact]
    public void ATaskCountsUpToItsGoalAndPaysOnce()
    {
        Do(GameEvent.LevelUp);
        Refuses("Trying to claim unclaimable task with id Bake.", () => Claim("Bake"));
        // Six level-ups have come in by now, but progress stops at the goal of 2.
        Do(GameEvent.LevelUp, 5);
        Assert.Equal(2, Task("Bake").GetProgress(Blackboard));
        Claim("Bake");
        Refuses("Trying to claim unclaimable task with id Bake.", () => Claim("Bake"));
        // The player starts with 100 gold, so one payment makes 105; a second one would show as
        // 110 gold and 80 points.
        Assert.Equal((105, 40), (Amount("Gold"), Amount("Points")));
    }

    [Fact]
    public void AChestOpensForPointsThatItDoesNotTakeAndWaitsToBeCollected()
    {
        // Refused for want of points: the 40 that FinishTheDay earns are enough to open it. The
        // second refusal comes from the chest being claimed already.
        Refuses("Trying to claim a CyclicTaskChestReward with id Tin", OpenChest);
        FinishTheDay();
        Refuses("Trying to claim a CyclicTaskChestReward with id Tin", OpenChest);
        // The points stay at 40, and the gem lies in the player's rewards, not yet in the
        // inventory.
        Assert.Equal((40, 0, 1), (Amount("Points"), Amount("Gem"), session.Player.Rewards!.GetAmountWithDefinitionId("Gem")));
    }

    [Fact]
    public void ARewardThatTheInventoryRefusesLeavesTheTaskUnclaimed()
    {
        // One login meets the goal, but the reward takes 500 gold from a player who has 100. The
        // failed payment must not leave the task marked as claimed.
        Do(GameEvent.DailyLogin);
        Refuses("The inventory refuses the reward.", () => Claim("Robbed"));
        Assert.True(Task("Robbed").IsClaimable(Blackboard));
    }

    /// <summary>
    /// The reset moment itself still belongs to the old day; the new one begins a millisecond
    /// later.
    /// </summary>
    [Theory]
    [InlineData(Reset, false)]
    [InlineData(Reset + 1, true)]
    [InlineData(Reset + 3 * Day, true)]
    public void TheDayStartsOverOnceAfterItsReset(long time, bool startsOver)
    {
        FinishTheDay();
        session.Services.Time = time;
        Assert.Equal(startsOver, session.Player.TaskListModel.ShouldReset(time));
        // Sent in all cases, so the first one shows that the command changes nothing before its
        // time.
        session.Send(new HandleResetCycleCommand(session.Player.TaskListModel, session.Inventory));
        var day = (Task("Bake").Claimed, Task("Bake").GetProgress(Blackboard), Amount("Points"), session.Player.TaskListModel.TaskChestModels[0].Claimed);
        Assert.Equal(startsOver ? (false, 0, 0L, false) : (true, 2, 40L, true), day);
        // After three days away the next reset must lie ahead of the clock. Adding a single day to
        // the old one would give Reset + Day, two days in the past.
        Assert.True(session.Player.TaskListModel.GetResetCycleDateTime(CyclicTaskType.Daily).ToUnixTimeMilliseconds() - time is >= 0 and <= Day);
    }

    /// <summary>Whoever has set the clock ahead and back again must neither lose the day nor wait for years.</summary>
    [Theory]
    [InlineData(4000 * Day, 0)]
    [InlineData(0, 0)]
    [InlineData(0, 2 * Day)]
    public void AStartBringsTheNextResetsBackWithinReach(long clockWasAhead, long later)
    {
        // The first start may run 4000 days ahead; what it saves is then loaded by a start at the
        // real time plus later.
        session = new(session.Save(), CreateContent(), PlayerSession.Start + clockWasAhead);
        session.Run(new SendDailyLoginEventCommand(session.Player.EventRuleBrokerModel, session.Player.LoginModel));
        Do(GameEvent.LevelUp);
        session = new(session.Save(), CreateContent(), PlayerSession.Start + later);
        // On the same day the level-up survives, even if the clock was ahead; two days later the
        // daily count is back at 0.
        Assert.Equal(later == 0 ? 1 : 0, Task("Bake").GetProgress(Blackboard));
        var next = session.Player.TaskListModel.GetResetCycleDateTime(CyclicTaskType.Daily);
        Assert.Equal(Reset + later, next.ToUnixTimeMilliseconds());
        Assert.True(session.Player.LoginModel.NextDailyLoginEvent <= next);
        // Compared with Reset alone: a start two days later leaves the shop's time stamp on the
        // first reset.
        Assert.Equal(Reset, session.Player.Shop.GetResetCycleTimeStamp(ProductRecurringType.Daily));
    }

    [Fact]
    public void AnUnreadableResetTimeIsFoundAnew()
    {
        session.Player.TaskListModel.TaskResetCycleDateTimeStrings[CyclicTaskType.Daily] = "tomorrow";
        session = new(session.Save(), CreateContent());
        // The same moment as Reset, written with the month first, as the invariant culture does.
        Assert.Equal("11/15/2023 06:00:00", session.Player.TaskListModel.TaskResetCycleDateTimeStrings[CyclicTaskType.Daily]);
    }

    [Fact]
    public void AllGoalsOfAnAchievementCountAtOnceAndAreClaimedInTurn()
    {
        // Three level-ups pass the first goal of 1 and count on towards the second of 5. The
        // content lists the second stage first, so the order has to come from the stage index,
        // which is 0 where it is left out.
        Do(GameEvent.LevelUp, 3);
        var achievement = session.Player.TaskListModel.Achievements.Single();
        session.Send(new ClaimTaskRewardsCommand(achievement, session.Inventory));
        session = new(session.Save(), CreateContent());
        achievement = session.Player.TaskListModel.Achievements.Single();
        Assert.Equal((3, 5, 1), (achievement.GetProgress(Blackboard), achievement.RequiredProgress, Amount("Gem")));

        // Progress is 3 of 5, so the claim below works because of the catch-up: its condition, 100
        // gold, holds for the starting amount.
        session.Send(new CatchupAchievementTasksCommand(session.Player.TaskListModel, session.Inventory, session.Player.AvailabilityResolver));
        session.Send(new ClaimTaskRewardsCommand(achievement, session.Inventory));
        // 1 + 2 gems. With no stage left, the goal is 0 and the description empty.
        Assert.Equal((true, 0, "", 3), (achievement.Claimed, achievement.RequiredProgress, achievement.DescriptionLocalizationId, Amount("Gem")));
    }

    /// <summary>Before six, a login belongs to the day before.</summary>
    [Theory]
    [InlineData("2027-05-05T03:00Z", "2027-05-04", "2027-05-05T06:00Z")]
    [InlineData("2027-05-05T07:00Z", "2027-05-05", "2027-05-06T06:00Z")]
    public void ALoginCountsOnceForItsDay(string time, string day, string next)
    {
        session.Services.Time = DateTimeOffset.Parse(time).ToUnixTimeMilliseconds();
        var login = new SendDailyLoginEventCommand(session.Player.EventRuleBrokerModel, session.Player.LoginModel);
        session.Send(login);
        Refuses("before we're supposed to", () => session.Run(login));
        Assert.Equal(DateTimeOffset.Parse(next).UtcDateTime, session.Player.LoginModel.NextDailyLoginEvent);
        // Counted from the login's own day the streak is 1, from the day after it is 0.
        Assert.Equal(1, session.Player.LoginModel.GetConsecutiveDaysLoggedInFromDate(DateTime.Parse(day)));
        Assert.Equal(0, session.Player.LoginModel.GetConsecutiveDaysLoggedInFromDate(DateTime.Parse(day).AddDays(1)));
    }

    static FakeContent CreateContent() => new FakeContent().WithGameData("""
        "CyclicTaskDefinition": [
          { "Id": "Bake", "TaskType": "Daily", "RuleEvent": "LevelUp", "RequiredProgress": 2, "Reward": "Currency{Gold(5),Points(40)}" },
          { "Id": "Robbed", "TaskType": "Daily", "RuleEvent": "DailyLogin", "RequiredProgress": 1, "Reward": "Currency{Gold(-500)}" }],
        "AchievementTaskStageDefinition": [
          { "Id": "Baker2", "AchievementCategory": "Baker", "AchievementStageIndex": 1, "RuleEvent": "LevelUp", "RequiredProgress": 5,
            "Reward": "Currency{Gem(2)}", "CatchupExpression": "Inventory.Gold >= 100" },
          { "Id": "Baker1", "AchievementCategory": "Baker", "RuleEvent": "LevelUp", "RequiredProgress": 1, "Reward": "Currency{Gem(1)}" }]
        """);

    /// <summary>
    /// GetBaseException digs out the innermost exception, so the text is found however often it was
    /// wrapped.
    /// </summary>
    static void Refuses(string message, Action act) => Assert.Contains(message, Assert.ThrowsAny<Exception>(act).GetBaseException().Message);

    IBlackboard<InventoryItem, ItemType, string> Blackboard => session.Inventory.AsBlackboard();

    CyclicTaskModel Task(string id) => session.Player.TaskListModel.TaskModels.Single(task => task.DefinitionId == id);

    long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);

    /// <summary>
    /// Enters one entry that carries the amount, not that many entries.
    /// </summary>
    void Do(GameEvent what, int amount = 1) =>
        session.Run(_ => session.Player.EventRuleBrokerModel.EnterGameEventEntries([new GameEventEntry(what, amount)]));

    void Claim(string id) => session.Run(new ClaimTaskRewardsCommand(Task(id), session.Inventory));

    void OpenChest() =>
        session.Run(new ClaimCyclicTaskChestRewardsCommand(session.Player.TaskListModel.TaskChestModels[0], session.Inventory, session.Player));

    /// <summary>
    /// The order matters: two level-ups meet the goal of Bake, its claim brings 40 points, and
    /// these open the chest.
    /// </summary>
    void FinishTheDay()
    {
        Do(GameEvent.LevelUp, 2);
        Claim("Bake");
        OpenChest();
    }
}
