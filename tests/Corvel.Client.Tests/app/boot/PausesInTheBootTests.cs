namespace Corvel.Client.Tests.App.Boot;

/// <summary>The boot lets frames come between its steps. What can happen there must not harm anybody.</summary>
public sealed class PausesInTheBootTests : IDisposable
{
    readonly InstalledGame game = new() { Prepare = static () => World.Current.Pauses = Pauses.Everywhere };

    public void Dispose() => game.Dispose();

    /// <summary>A player who is only half made would be a broken save.</summary>
    [Fact]
    public void WhoeverClosesTheWindowDuringTheBootFindsTheGameAsItWas()
    {
        game.Start().EnterQuietly();
        game.Play(2);
        game.Quit();
        var saved = File.ReadAllBytes(game.SavedPlayer);
        // The next start has much to do for a new day.
        game.Wait(TimeSpan.FromDays(2));

        var frames = 0;
        for (var isReady = false; !isReady; frames += 7)
        {
            game.Start();
            for (var left = frames; left > 0 && !isReady; left--)
            {
                game.Play(.05);
                isReady = game.Bootstrapper.IocContainer?.GetSingleton<ITutorialController>() is not null;
            }
            game.Quit();
            if (!isReady) Assert.Equal(saved, File.ReadAllBytes(game.SavedPlayer));
        }

        Assert.True(frames > 50, $"Only {frames} frames were looked at.");
        game.Start().Enter();
        game.AssertIsWell();
    }

    /// <summary>The boot before must stop where it pauses: two would make two players of one.</summary>
    [Fact]
    public void AReloadAmidTheBootLeavesOneGameThatWorks()
    {
        for (var frames = 5; frames < 60; frames += 18)
        {
            game.Start().Play(frames * .05);
            game.Bootstrapper.ReloadGameAsync().Forget();
            game.Until(() => game.State == "MainState");
            game.Enter();
            Assert.Single(World.FindAll<PlexaCommandPipeline>());
            game.AssertIsWell();
            game.Quit();
        }
    }
}
