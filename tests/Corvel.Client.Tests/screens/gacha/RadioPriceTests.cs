/*
 * Checks that a radio offer names the currency it will really take. One offer is kept throughout
 * while commands change the player beneath it, so its price and CanAfford must follow the player's
 * present state.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.UI.Meta;

/// <summary>The player has a token and no diamonds.</summary>
public sealed class RadioPriceTests : IDisposable
{
    readonly ScreenWorld screens = new();

    public void Dispose() => screens.Dispose();

    [Fact]
    public void TheButtonAsksForWhatWillBeTaken()
    {
        var player = screens.Join();
        var pipeline = screens.Services.GetRequiredSingleton<ICommandPipeline>();
        // Set to exactly 0, so that only the token can pay and the second price is certainly out
        // of reach.
        pipeline.ExecuteCommand(new TutorialSetItemAmountCommand(player.MainInventory, "Diamonds", 0));
        pipeline.ExecuteCommand(new ReceiveItemsCommand(player, "Currency{GamerToken(1)}"));
        var offer = new RadioOfferViewModel(
            pipeline.GetGameData().RadioOfferDefinitions[0], player, pipeline.ContentManager!, screens.Services.GetRequiredSingleton<ILocalizationProvider>());
        // Amounts in a price are negative, because they say what is taken away.
        Assert.Equal(("Currency{GamerToken(-1)}", true), (offer.Price, offer.CanAfford));

        // The forced pull switches the price to diamonds although the token is still there. With
        // none of the 100 diamonds at hand, CanAfford turns false.
        pipeline.ExecuteCommand(new TutorialGachaPullOverrideCommand(player, "Hero_MartaKiln", "Summon_1"));
        Assert.Equal(("Currency{Diamonds(-100)}", false), (offer.Price, offer.CanAfford));
    }
}
