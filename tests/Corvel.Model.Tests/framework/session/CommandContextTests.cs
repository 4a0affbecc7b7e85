/*
 * Exercises what a ModelCommandContext offers a running command: moderation, deletion, purchases
 * and the wallet. The calls are made inside scripted commands, because a context exists only while
 * the session executes one. What reached the services is then read from the calls that the fakes
 * recorded.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class CommandContextTests
{
    /// <summary>
    /// xUnit creates the class anew for each case, so no purchase, wallet or recorded call carries
    /// over.
    /// </summary>
    readonly BakerySession session = new();

    [Theory]
    [InlineData(100, 1000, null)]
    [InlineData(101, 1000, "Name is longer than 100 characters (Parameter 'name')")]
    [InlineData(100, 1001, "Text is longer than 1000 characters (Parameter 'text')")]
    public void NamesAndTextsAreModeratedUpToTheirLength(int nameLength, int textLength, string? expected)
    {
        var failure = Record.Exception(() => session.Run(context =>
        {
            context.CheckName(7, new string('n', nameLength));
            context.CheckText(8, new string('t', textLength), "fi");
        }));

        // The session wraps what a command throws, so the message is in the inner exception. Where
        // both texts fit, there is no failure and both sides are null.
        Assert.Equal(expected, failure?.InnerException?.Message);
        // Both calls are recorded in one shape: a name has no language, hence null, and the ids
        // arrive as long.
        if (expected is null)
            Assert.Equal(
                [
                    [ModerationValueType.Name, new string('n', 100), null, 7L],
                    [ModerationValueType.Text, new string('t', 1000), "fi", 8L],
                ],
                session.Services.CallsOf("ModerationService.CheckValue"));
    }

    /// <summary>Nobody may delete the player, but what went wrong before is the news, and the rest still goes.</summary>
    [Fact]
    public void AFailedCommandReportsItsOwnFailureAndEndsWhatItBegan()
    {
        Oven? oven = null;
        session.Run(context => oven = context.ModelService.Create<Oven>());
        var failure = Assert.Throws<SdkException>(() => session.Run(context =>
        {
            context.ModelService.Delete(session.Baker);
            context.ModelService.Delete(oven!);
            throw new FormatException();
        }));
        // Deletions are carried out when the command ends, after the throw, so the refusal to
        // delete the baker comes second and must not replace the FormatException.
        Assert.IsType<FormatException>(failure.InnerException);
        session.Run(context => Assert.DoesNotContain(oven!, context.ModelService.GetAllModels().Values));
    }

    [Fact]
    public void APurchaseCountsOnceInASession()
    {
        var purchase = Guid.NewGuid();
        session.Run(context => context.ValidatePurchase(purchase, Guid.Empty));

        // Nothing is saved in between: the session itself remembers the transaction id.
        var failure = Assert.Throws<SdkException>(
            () => session.Run(context => context.ValidatePurchase(purchase, Guid.Empty)));

        Assert.Equal($"Purchase already consumed, transaction id {purchase}", failure.InnerException!.Message);
    }

    [Fact]
    public void AWalletIsMadeOnlyForAPlayerWithoutOne()
    {
        session.Run(context => context.LoadOrCreateWallet());
        Assert.Single(session.Services.CallsOf("WalletService.Create"));

        var walletId = Guid.NewGuid();
        // With a wallet id present the second run loads that wallet. The count of Create calls
        // stays at the one from the first run.
        session.Services.Answers["WalletService.WalletId"] = _ => walletId;
        session.Run(context => context.LoadOrCreateWallet());

        Assert.Single(session.Services.CallsOf("WalletService.Create"));
        Assert.Equal([[walletId]], session.Services.CallsOf("SharedModelService.LoadSharedModel"));
    }
}
