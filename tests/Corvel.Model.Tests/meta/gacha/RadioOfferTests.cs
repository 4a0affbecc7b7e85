/*
 * Checks how radio offers are paid, refused and delivered. Claim runs a command and returns the
 * goods it reports through OnDelivered, while NewClaim builds the same command without a listener.
 * Gold and gems tell which of the two prices was taken. The offers cover a reward with a fixed
 * hero, one that is too dear and one drawn at random.
 */
namespace Corvel.Model.Tests.Meta;

using Newtonsoft.Json;

/// <summary>The player has 100 gold and no gems.</summary>
public sealed class RadioOfferTests
{
    PlayerSession session = new(content: CreateContent());

    [Theory]
    [InlineData("Dear", 0, 60)] // Three gems or forty gold: the second is all there is.
    [InlineData("Dear", 3, 100)]
    public void TheFirstPriceThatThePlayerHasIsPaid(string offer, int gems, int goldLeft)
    {
        // With gems the first price is paid and the 100 gold stay whole; without them 100 - 40 =
        // 60 are left.
        if (gems > 0) session.Give("Gem", gems);
        Claim(offer);
        Assert.Equal((goldLeft, 0), (Amount("Gold"), Amount("Gem")));
        // The two heroes of a new player and the one from the offer.
        Assert.Equal(3, session.Inventory.Characters.Count());
    }

    [Theory]
    [InlineData("Palace", "Could not afford radio offer Palace")]
    [InlineData("Silence", "No radio offer with id Silence")]
    public void WhoeverIsRefusedHasMissedNothing(string offer, string refusal)
    {
        // Comparing the whole save covers more than the money: a refused claim must not move on
        // anything that is saved. Palace asks for 101 gold, one more than the player has.
        var before = session.Save();
        Assert.Contains(refusal, Assert.ThrowsAny<Exception>(() => Claim(offer)).ToString());
        Assert.Equal(before, session.Save());
    }

    [Fact]
    public void NobodyHearsOffersBeforeTheyOpen()
    {
        session = new(content: CreateContent(isOpen: false));
        // The 100 gold would cover the second price, so it is the lock that refuses.
        Assert.Contains("Tried to purchase Dear but radio offer feature is locked ", Assert.ThrowsAny<Exception>(() => Claim("Dear")).ToString());
    }

    [Fact]
    public void TheSameOfferBringsSomethingElseNextTime()
    {
        session.Run(context => session.Inventory.Add(session.Inventory.Entries.First(item => item.DefinitionId == "Gold"), 1_000));
        // Eight claims in one session, each written as one line of ids. They must not all be
        // alike, so the random state has to advance from claim to claim.
        var brought = Enumerable.Range(0, 8).Select(_ => string.Join(',', Claim("Surprise").Select(item => item.DefinitionId))).ToList();
        Assert.True(brought.Distinct().Count() > 1);
        // Basket is the name of the loot drop; what is delivered must be its contents.
        Assert.DoesNotContain("Basket", string.Concat(brought));
    }

    /// <summary>Whom a tutorial has promised comes for the first price, and not before it is paid.</summary>
    [Fact]
    public void APromiseWaitsUntilItIsPaid()
    {
        session.Run(_ => session.Player.GachaModel.AddTutorialOverride("Marta"));
        // The gold would pay the second price, yet the claim fails: with a promise waiting, that
        // price is not accepted as a substitute.
        Assert.Contains("Failed to claim override reward Marta CostFalse AddTrue", Assert.ThrowsAny<Exception>(() => Claim("Dear")).ToString());
        // The failed claim must leave the promise in the queue, or the hero would be lost.
        Assert.Equal(["Marta"], session.Player.GachaModel.PeekEntireQueue());

        session.Give("Gem", 3);
        // Marta comes in place of Agnes, whom the offer names.
        Assert.Equal(["Marta"], Claim("Dear").Select(item => item.DefinitionId));
        Assert.Empty(session.Player.GachaModel.PeekEntireQueue());
        Assert.Equal((100, 0), (Amount("Gold"), Amount("Gem")));
    }

    /// <summary>On a game service nobody hears what was delivered.</summary>
    [Fact]
    public void ItIsPaidAndDeliveredAlsoWhereNobodyListens()
    {
        session.Give("Gem", 3);
        var heroes = session.Inventory.Characters.Count();
        // OnDelivered stays null here, so payment and delivery must not depend on it.
        session.Run(NewClaim("Dear"));
        Assert.Equal((0, heroes + 1), (Amount("Gem"), session.Inventory.Characters.Count()));
    }

    List<ItemAmountDefinition> Claim(string offer)
    {
        // A refused claim throws out of Run, so the list is returned only after success.
        var goods = new List<ItemAmountDefinition>();
        var command = NewClaim(offer);
        command.OnDelivered = goods.AddRange;
        session.Run(command);
        return goods;
    }

    ClaimRadioOfferRewardsCommand NewClaim(string offer) => new(
        session.Inventory, session.Player.Seed, session.Player.AvailabilityResolver, session.Player.GachaModel, offer, session.Player.EventRuleBrokerModel);

    long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);

    /// <summary>
    /// The flag decides whether the radio feature is enabled; the other content is the same either
    /// way.
    /// </summary>
    static FakeContent CreateContent(bool isOpen = true) => new FakeContent()
        .With("JsonFeatureUnlockData", new FeatureUnlockProvider(JsonConvert.DeserializeObject<FeatureUnlockContainer>(
            $$"""{ "FeatureUnlockDefinition": [{ "Id": "AutoPromotion", "Feature": "AutoPromotion" }, { "Id": "Pity", "Feature": "GachaPity" }, { "Id": "Radio", "Feature": "RadioOffers", "MasterEnabled": {{(isOpen ? "true" : "false")}} }] }""")!))
        .WithGameData("""
            "RadioOfferDefinition": [
              { "Id": "Dear", "PrimaryCost": "Currency{Gem(-3)}", "SecondaryCost": "Currency{Gold(-40)}", "Reward": "Character{Agnes(1)}" },
              { "Id": "Palace", "PrimaryCost": "Currency{Gem(-3)}", "SecondaryCost": "Currency{Gold(-101)}", "Reward": "LootDrop{Basket(1)}" },
              { "Id": "Surprise", "PrimaryCost": "Currency{Gold(-10)}", "Reward": "LootDrop{Basket(3)}" }]
            """);
}
