/*
 * Checks that event quests draw the same games for each player, count progress once, pay once and
 * post what was earned but not taken. Do raises LevelUp events through the rule broker, and the
 * quests' listeners turn them into counters in the inventory, from which progress is read. Tests
 * move the session's clock and call Follow again, since its commands are what ends a quest or
 * starts it over.
 */
namespace Corvel.Model.Tests.Meta;

using Corvel.Model.EventQuests;

/// <summary>A weekly fair with three of eight games, a festival with the same, and a short one with two of its own.</summary>
public sealed class EventQuestTests
{
    const long Week = 7 * 24 * 60 * 60_000;

    PlayerSession session = new(content: CreateContent());

    public EventQuestTests() => Follow();

    EventQuestListModel Quests => session.Player.EventQuestsListModel;

    /// <summary>Everybody plays the same games: they follow from the name of a festival, or from the end of the week.</summary>
    [Theory]
    [InlineData("LanternNight2027", 0, "Fair_04 Fair_03 Fair_01")]
    [InlineData("Weekly", 0, "Fair_07 Fair_01 Fair_02")]
    [InlineData("Weekly", 1805083200000, "Fair_07 Fair_03 Fair_05")]
    public void TheGamesAreDrawnAlikeForEverybody(string id, long reset, string games) => session.Run(context =>
    {
        // Builds the quest by hand, because LanternNight2027 isn't running at the session's time.
        // Id and reset time must be set before CreateTaskModels, as the draw depends on them; with
        // 0 the reset time is left untouched.
        var quest = context.ModelService.Create<EventQuestModel>();
        quest.SetDefinitionId(id);
        if (reset > 0) quest.SetResetTimestamp(reset);
        quest.CreateTaskModels(context.ModelService, context.ContentManager, session.Inventory);
        Assert.Equal(games, string.Join(' ', quest.TaskModels!.Select(task => task.DefinitionId)));
    });

    /// <summary>However often the games are set up, before and after a restart.</summary>
    [Fact]
    public void EachDeedCountsOnce()
    {
        // The constructor has already called Follow, so this is the second setup. A listener
        // registered twice would push the counter beyond 1 + 1 = 2.
        Follow();
        Do(1);
        session = new(session.Save(), CreateContent());
        Follow();
        Do(1);
        Assert.Equal(2, Quest("Short").TaskModels![0].GetProgress(session.Inventory.AsBlackboard()));
        Assert.Equal(2, session.Inventory.AsBlackboard().GetCounter(ItemType.TaskProgress, "EventTaskTask_" + Quest("Short").TaskModels![0].DefinitionId));
    }

    [Fact]
    public void ThePrizeIsPaidOnceForAllGames()
    {
        Refuses("Trying to claim a Not completed Event Quest reward with id Short", () => ClaimPrize("Short"));
        // Each game needs 3, so one event with amount 3 finishes both games of Short; until then
        // the prize is refused. The 50 gems are the prize alone, as the games' own gold is claimed
        // apart.
        Do(3);
        ClaimPrize("Short");
        Assert.Equal(50, session.Inventory.GetAmountWithDefinitionId("Gem"));
        Refuses("Trying to claim an already claimed Event Quest reward with id Short", () => ClaimPrize("Short"));
        Refuses("Event quest model not found with  with id Nowhere", () => ClaimPrize("Nowhere"));
    }

    [Theory]
    [InlineData(false, "Currency{Gold(10),Gem(50)}")]
    [InlineData(true, "Currency{Gold(5),Gem(50)}")]
    public void WhatWasWonAndNotTakenComesByPost(bool oneIsTaken, string rewards)
    {
        Do(3);
        if (oneIsTaken) session.Send(new ClaimTaskRewardsCommand(Quest("Short").TaskModels![0], session.Inventory));
        // One millisecond past the end of Short. Its two games are worth 5 gold each, so the
        // letter carries 10, or 5 if one was taken, plus the unclaimed 50 gems.
        session.Services.Time = PlayerSession.Start + Week + 1;
        Follow();
        var letter = session.Player.Inbox.Items!.Single(letter => letter.Id.StartsWith("EventQuests.Short", StringComparison.Ordinal));
        Assert.Equal(($"EventQuests.Short.MissedRewards.{session.Services.Time}", rewards), (letter.Id, letter.Rewards));
        Assert.DoesNotContain(Quests.EventList, quest => quest.EventId == "Short");
        Do(1); // nobody listens any more
    }

    [Fact]
    public void ANewWeekBringsNewGames()
    {
        var reset = Quest("Weekly").ResetTimestamp;
        Do(3);
        session.Services.Time = reset + 1;
        Follow();
        var (weekly, blackboard) = (Quest("Weekly"), session.Inventory.AsBlackboard());
        Assert.Equal((reset + Week, false), (weekly.ResetTimestamp, weekly.Claimed));
        // Counters are kept in the inventory under the game's id, so a game drawn again would show
        // last week's 3 unless the reset clears it.
        Assert.All(weekly.TaskModels!, task => Assert.Equal((0, false), (task.GetProgress(blackboard), task.Claimed)));
        Assert.Equal("Currency{Gold(15)}", session.Player.Inbox.Items!.Single(letter => letter.Id.StartsWith("EventQuests.Weekly", StringComparison.Ordinal)).Rewards);

        // The clock jumps 500 weeks ahead and then back. The second Follow must pull the reset
        // time back too, or Weekly would stay unchanged until the clock caught up.
        session.Services.Time = reset + 500 * Week;
        Follow();
        session.Services.Time = reset + 2;
        Follow();
        Assert.Equal(reset + Week, Quest("Weekly").ResetTimestamp); // and not years from now
    }

    /// <summary>Support finishes what the player could not; what it cannot find, it logs.</summary>
    [Fact]
    public void SupportMendsAnEvent()
    {
        // Progress may exceed the 3 required, and completing the game afterwards keeps the 5
        // instead of lowering it to 3.
        session.Send(new EventQuestsSetTaskProgressSupportCommand(session.Player, "Short", "Short_01", 5));
        session.Send(new EventQuestsCompleteAndClaimTaskSupportCommand(session.Player, "Short", "Short_01"));
        Assert.Equal(5, session.Inventory.AsBlackboard().GetCounter(ItemType.TaskProgress, "EventTaskTask_Short_01"));
        session.Send(new EventQuestsCompleteFullEventSupportCommand(session.Player, "Short"));
        session.Send(new EventQuestsCompleteFullEventSupportCommand(session.Player, "Short"));
        // 100 gold at the start, 5 for Short_01 and 5 for the other game, which the full
        // completion claims; the repeat adds neither gold nor gems.
        Assert.Equal((110, 50), (session.Inventory.GetAmountWithDefinitionId("Gold"), session.Inventory.GetAmountWithDefinitionId("Gem")));

        session.Send(new EventQuestsSetTaskProgressSupportCommand(session.Player, "Short", "Short_01", 0));
        session.Send(new EventQuestsCompleteFullEventSupportCommand(session.Player, "Nowhere"));
        var log = string.Join('\n', session.Services.Log.Entries);
        Assert.Contains("Task model with id Short_01 for Short was already claimed, progress not modified", log);
        Assert.Contains("Event quest with id Nowhere not found", log);
    }

    [Fact]
    public void AnEventThatContentNoLongerKnowsIsForgotten()
    {
        // No definition has the id Gone; adding it to the list directly imitates a save left from
        // content that had it.
        session.Run(context => Quests.AddNewEventQuest("Gone", context.ModelService));
        Follow();
        Assert.DoesNotContain(Quests.EventList, quest => quest.EventId == "Gone");
    }

    /// <summary>
    /// In $$ strings double braces insert a value and single ones are plain text. Short asks for 9
    /// games from a pool of 2 and gets just those 2. The dates of LanternNight2027 lie beyond the
    /// session's time, which keeps it out of Follow.
    /// </summary>
    static IContentManager CreateContent() => new FakeContent()
        .WithGameData($$"""
            "EventTaskDefinition": [{{string.Join(',', Enumerable.Range(1, 8).Select(number => Game("Fair", number)))}}, {{Game("Short", 1)}}, {{Game("Short", 2)}}]
            """)
        .With("JsonEventData", new EventDataProvider(ContentReader.Read<EventDataContainer>($$"""
            {
              'EventQuestsDefinition': [
                {'Id': 'Weekly', 'RecurringType': 'Weekly', 'TaskPools': 'Fair', 'TotalTasks': 3},
                {'Id': 'LanternNight2027', 'StartDate': 2000000000000, 'EndDate': 2000000000001, 'TaskPools': 'Fair', 'TotalTasks': 3},
                {'Id': 'Short', 'EndDate': {{PlayerSession.Start + Week}}, 'TaskPools': 'Short', 'TotalTasks': 9, 'Reward': 'Currency{Gem(50)}'}]
            }
            """)));

    static string Game(string pool, int number) =>
        $$"""{ "Id": "{{pool}}_0{{number}}", "TaskType": "EventTask", "TaskPoolId": "{{pool}}", "RuleEvent": "LevelUp", "RequiredProgress": 3, "Reward": "Currency{Gold(5)}" }""";

    static void Refuses(string message, Action act) => Assert.Contains(message, Assert.ThrowsAny<Exception>(act).GetBaseException().Message);

    EventQuestModel Quest(string id) => Quests.GetEventQuestModel(id);

    void Do(int amount) => session.Run(_ => session.Player.EventRuleBrokerModel.EnterGameEventEntries([new GameEventEntry(GameEvent.LevelUp, amount)]));

    void ClaimPrize(string id) => session.Send(new ClaimEventQuestFinalRewardsCommand(Quests, id, session.Inventory));

    /// <summary>What happens at each start of the game.</summary>
    void Follow()
    {
        // Quests unknown to the content leave before the others are checked for expiry; new ones
        // are then set up and recurring ones restarted.
        var (player, inventory) = (session.Player, session.Inventory);
        session.Send(new CleanObsoleteEventQuestsCommand(Quests));
        session.Send(new CleanExpiredEventQuestsCommand(Quests, inventory, player.EventRuleBrokerModel, player.Inbox));
        session.Send(new InitializeEventQuestsCommand(Quests, inventory, player.AvailabilityResolver, player.EventRuleBrokerModel));
        session.Send(new ResetRecurringEventQuestCommand(Quests, inventory, player.AvailabilityResolver, player.EventRuleBrokerModel, player.Inbox));
    }
}
