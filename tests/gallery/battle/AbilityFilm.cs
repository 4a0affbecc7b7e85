namespace Corvel.Gallery;

using System.Globalization;

/// <summary>Lets one hero of a real battle use his ability at once, and draws it again and again.</summary>
static class AbilityFilm
{
    const float Frame = 1 / 60f;
    const int Plenty = 1000;

    /// <param name="hero">The hero's place in the team, from 0.</param>
    public static int Take(string folder, int hero, float step, int pictures)
    {
        Directory.CreateDirectory(folder);
        using var battle = new PlayedBattle().Start();
        var model = battle.Model.BattleTeam.Models[hero];
        model.AlterMana(Plenty, alteredByEffect: false);
        battle.Scene.Owner.InChildren<BattleTeamHud>()!.ExecuteCharacterAbility(
            model, new ManualTargetSelection { EntityIndex = 0, GridIndex = new GridIndex(2, 3) });
        for (var taken = 0; taken < pictures; taken++)
        {
            battle.Play(Math.Max(step, Frame));
            using var photograph = battle.Stage.Photograph();
            photograph.SavePng(Path.Combine(folder, ((taken + 1) * step).ToString("000.00", CultureInfo.InvariantCulture) + ".png"));
        }
        foreach (var line in battle.Log.Errors) Console.Error.WriteLine(line);
        return 0;
    }
}
