namespace Corvel.Client.Tests.Tutorial;

using Corvel.Client.Tests.App.Boot;
using Corvel.Engine;
using Corvel.UI;
using Xunit.Abstractions;

public sealed class FirstFightTests(ITestOutputHelper output)
{
    [Fact]
    public void Trial()
    {
        using var game = new InstalledGame();
        game.Start();
        var stage = Stage.Current;
        game.EnterAsNewcomer();
        for (var i = 0; i < 60; i++)
        {
            game.Play(.5);
            using var photo = stage.Photograph(360);
            photo.SavePng($"/tmp/talk/ff/{i:00}.png");
            output.WriteLine($"{i} {game.State} {string.Join(',', Popups.Visible.Select(p => p.Name))}");
            if (World.FindObject("Skip")?.Get<Button>() is { } skip && i > 12) skip.Click();
            else if (World.FindObject("Next")?.Get<Button>() is { } next && i > 12) next.Click();
        }
        output.WriteLine(string.Join('\n', game.Log.TakeLast(40)));
    }
}
