namespace Corvel.Gallery;

using System.Globalization;

/// <summary>Plays a conversation of the game over a battle, and draws it again and again.</summary>
static class DialogFilm
{
    const float Frame = 1 / 60f;

    /// <param name="folder">Gets the pictures; their names are the seconds since the dialog was opened.</param>
    /// <param name="pause">Seconds from one touch to the next.</param>
    /// <param name="step">Seconds from one picture to the next.</param>
    public static int Take(string folder, string dialog, float pause, float step)
    {
        Directory.CreateDirectory(folder);
        using var battle = new PlayedBattle("Chapter1Mission1");
        battle.Services.RegisterSingleton(Stub.Of<IStateMachine>());
        battle.Play(2);
        var lines = ShippedContent.Load().GetCharacterDialogProvider().DefinitionSequences[dialog];
        var opening = PopupController.ShowPopup("CharacterDialog", battle.Services, new CharacterDialogSequence(lines));
        battle.Await(opening);
        var (taken, touches) = (0, 0);
        for (var time = 0f; PopupController.IsPopupOpen("CharacterDialog"); time += Frame)
        {
            battle.Play(Frame);
            if (time >= (touches + 1) * pause)
            {
                touches++;
                World.FindObject("Next")!.Get<Button>()!.Click();
            }
            if (time < taken * step) continue;
            taken++;
            using var photograph = battle.Stage.Photograph();
            photograph.SavePng(Path.Combine(folder, time.ToString("000.00", CultureInfo.InvariantCulture) + ".png"));
        }
        foreach (var line in battle.Log.Errors) Console.Error.WriteLine(line);
        return 0;
    }
}
