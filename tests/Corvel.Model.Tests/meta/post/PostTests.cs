/*
 * Tests gifts, inbox letters and news items, whose rewards a player claims by command. They depend
 * on dates, on rules about the inventory or on having been seen, and a claim is recorded so that a
 * second one is refused. The content is laid out around the session's start time and its 100 gold,
 * so one claim can make a later rule hold. Some refusals throw while others only write an error to
 * the log, and the tests check each in its own way.
 */
namespace Corvel.Model.Tests.Meta;

using Newtonsoft.Json;

/// <summary>Letters, news and gifts: each can be taken once, and only as long as it holds.</summary>
public sealed class PostTests
{
    const long Minute = 60_000;

    /// <summary>
    /// Late ends at the very moment the session starts and counts as over by then. Thanks needs
    /// more than 101 gold, which the 2 from Hello provide.
    /// </summary>
    readonly PlayerSession session = new(content: new FakeContent()
        .With("JsonShopData", JsonConvert.DeserializeObject<ShopDataContainer>($$"""
            { "GiftDefinition": [
              { "Id": "Welcome", "Reward": "Currency{Gold(5)}", "ClaimableRule": "true" },
              { "Id": "Rich", "Reward": "Currency{Gold(5)}", "ClaimableRule": "Inventory.Gold > 1000" },
              { "Id": "Late", "Reward": "Currency{Gold(5)}", "ClaimableRule": "true", "EndDate": {{PlayerSession.Start}} },
              { "Id": "Wrong", "Reward": "Currency{Gold(-500)}", "ClaimableRule": "true" }] }
            """)!)
        .WithGameData($$"""
            "LetterDefinition": [
              { "Id": "Hello", "Rewards": "Currency{Gold(2)}" },
              { "Id": "Thanks", "AvailabilityRule": "Inventory.Gold > 101" },
              { "Id": "Anniversary", "HoursInTown": 24 },
              { "Id": "Fair", "StartDate": {{PlayerSession.Start + Minute}}, "EndDate": {{PlayerSession.Start + 3 * Minute}} }]
            """)
        .With("NewsItem/en-US", new NewsDefinition[]
        {
            new() { Id = "Bread", DisplayTo = PlayerSession.Start, Rewards = "Currency{Gold(7),Beans(3)}" },
            new() { Id = "Old", DisplayTo = PlayerSession.Start - 6 * Minute },
            new() { Id = "Poor", DisplayTo = PlayerSession.Start, DisplayCondition = "Inventory.Gold < 10" },
        }));

    [Fact]
    public void AGiftIsClaimedOnceWhileItsDatesAndRuleHold()
    {
        Claim("Welcome");
        Refuses("Trying to claim a claimed gift with Id Welcome", () => Claim("Welcome"));
        Refuses("Trying to claim an unclaimable gift with Id Rich", () => Claim("Rich"));
        Refuses("Trying to claim an unavailable gift with Id Late", () => Claim("Late"));
        Refuses("Trying to get a gift definition with un-existing id Lost", () => Claim("Lost"));
        // Throws nothing: taking 500 from 105 gold fails in the transaction, which is logged and
        // leaves the gold as it was.
        Claim("Wrong");
        Assert.Contains("Gift transaction failed for giftDefinitionId Wrong", Assert.Single(session.Services.Log.Errors));
        Assert.Equal(105, Gold);
        var waiting = GiftHelper.GetAvailableGiftDefinitions(
            session.Content.GetShopData(), session.Player.AvailabilityResolver, session.Inventory.AsBlackboard(), PlayerSession.Start);
        // Rich is listed although its rule fails, and Wrong because its failed claim was not
        // recorded. Welcome is claimed and Late is over.
        Assert.Equal(["Rich", "Wrong"], waiting.Select(gift => gift.Id));

        void Claim(string id) => session.Send(new ClaimGiftCommand(session.Inventory, session.Player.AvailabilityResolver, id));
    }

    [Fact]
    public void ALetterPaysOnceAndGoesWhenItIsDealtWith()
    {
        session.Player.Inbox.Items!.Add(new() { Id = "Mum", Rewards = "Currency{Gold(3),Beans(9)}" });
        session.Player.Inbox.Items.Add(new() { Id = "Bill" });
        Refuses("inbox message did not exist Dad", () => session.Send(new MarkInboxMessageSeenCommand(session.Player, "Dad")));
        session.Send(new ClaimInboxMessageRewardCommand(session.Player, "Mum"));
        // Must come before the deletion, which removes the claimed letter and with it this reason
        // for the refusal.
        Refuses("was already claimed Mum", () => session.Send(new ClaimInboxMessageRewardCommand(session.Player, "Mum")));
        session.Send(new DeleteClaimedInboxMessagesCommand(session.Player));
        // Beans is no defined item, yet the 3 gold beside it are paid. Bill was never claimed and
        // so stays.
        Assert.Equal((103, "Bill"), (Gold, Assert.Single(session.Player.Inbox.Items).Id));
    }

    [Fact]
    public void ThePostBringsEachLetterOnceWhenItIsWritten()
    {
        Assert.Equal(["Hello"], Deliver());
        session.Send(new ClaimInboxMessageRewardCommand(session.Player, "Hello"));
        session.Send(new DeleteClaimedInboxMessagesCommand(session.Player));
        // Hello does not come back although it was deleted, so what was delivered is remembered
        // apart from the letters in the inbox.
        Assert.Equal(["Thanks"], Deliver());
        session.Services.Time += 2 * Minute;
        Assert.Equal(["Thanks", "Fair"], Deliver());
        session.Services.Time += 24 * 60 * Minute;
        // Fair closed three minutes after the start, but a letter once delivered stays.
        Assert.Equal(["Thanks", "Fair", "Anniversary"], Deliver());

        IEnumerable<string> Deliver()
        {
            session.Send(new DeliverLettersCommand(session.Player));
            return session.Player.Inbox.Items!.Select(letter => letter.Id);
        }
    }

    [Fact]
    public void AClockThatRanAheadIsForgotten()
    {
        // The player is created 400 days ahead and then opened at the normal start. The 24 hours
        // in town must count from there, not from the later date.
        var newcomer = new PlayerSession(content: session.Content, time: PlayerSession.Start + 400 * 24 * 60 * Minute).Save();
        var later = new PlayerSession(newcomer, session.Content);
        later.Services.Time += 24 * 60 * Minute;
        later.Send(new DeliverLettersCommand(later.Player));
        Assert.Contains(later.Player.Inbox.Items!, letter => letter.Id == "Anniversary");
    }

    [Theory]
    [InlineData("Currency{Gold(3)}", null)]
    [InlineData("  ", null)]
    [InlineData("Gold 3", "Could not parse reward string: Gold 3")]
    [InlineData("Currency{Beans(9)}", "Reward string contains undefined item Id: Beans")]
    [InlineData("Character{Marta(1)[Level:99]}", "Marta")]
    public void SupportSendsOnlyWhatThePlayerCanTake(string rewards, string? fault)
    {
        session.Send(new InboxMessageSupportCommand(session.Player, "Sorry", "", "", rewards));
        Assert.Equal(fault is null ? [rewards] : [], session.Player.Inbox.Items!.Select(letter => letter.Rewards));
        // Faults are logged, not thrown. Where none is expected the log must be empty: Any then
        // never calls Contains, which would throw on null.
        Assert.Equal(fault is not null, session.Services.Log.Errors.Any(error => error.Contains(fault!)));
    }

    [Fact]
    public void NewsPayOnceToThoseWhoHaveReadThem()
    {
        Refuses("item did not exist Bread", () => Claim("Bread"));
        // News must be marked as seen before it can be claimed. Bread is marked twice but kept
        // once, hence the count of 3 below.
        foreach (var id in (string[])["Bread", "Bread", "Old", "Poor"])
            session.Send(new MarkAsSeenCommand(session.Player, id, SeenItemType.News, 0));
        session.Services.Time += 4 * Minute;
        // Four minutes past its DisplayTo Bread can still be claimed; Old, by now ten minutes
        // past, cannot.
        Claim("Bread");
        Refuses("was already claimed Bread", () => Claim("Bread"));
        Refuses("Item Old is not valid at the moment", () => Claim("Old"));
        Refuses("Display condition for news item Poor failed", () => Claim("Poor"));
        // Bread is already claimed here, so this message also shows that the language is checked
        // before the claim.
        Refuses("Unknown language code ../en-US", () => Claim("Bread", "../en-US"));
        Assert.Equal((107, 3), (Gold, session.Player.Seen.Items.Count));

        void Claim(string id, string language = "en-US") => session.Send(new ClaimNewsRewardCommand(session.Player, id, language));
    }

    /// <summary>
    /// Looks at the innermost exception, so the message of one wrapped around it does not count.
    /// </summary>
    static void Refuses(string message, Action act) => Assert.Contains(message, Assert.ThrowsAny<Exception>(act).GetBaseException().Message);

    long Gold => session.Inventory.GetAmountWithDefinitionId("Gold");
}
