/*
 * Puts the wanted hero first in a team of five, fills up his mana, fires his ability at a fixed
 * target and saves a picture after each step of played time.
 */
namespace Corvel.Gallery;

using System.Globalization;

/// <summary>Lets one hero of a real battle use his ability at once, and draws it again and again.</summary>
static class AbilityFilm
{
    const float Frame = 1 / 60f;
    const int Plenty = 1000;

    /// <param name="hero">The hero's name without blanks.</param>
    public static int Take(string folder, string hero, string mission, float step, int pictures)
    {
        Directory.CreateDirectory(folder);
        string[] others = ["Hero_BramTolliver", "Hero_PipMarrow", "Hero_NellThorne", "Hero_MossieCrake", "Hero_TamLowther"];
        // The wanted hero is taken out of the others before four are chosen, so he is not there
        // twice. For a hero outside the list, the first four join him and TamLowther stays at
        // home.
        using var battle = new PlayedBattle(mission, null, ["Hero_" + hero, .. others.Where(other => other != "Hero_" + hero).Take(4)]).Start();
        var model = battle.Model.BattleTeam.Models[0];
        model.AlterMana(Plenty, alteredByEffect: false);
        battle.Scene.Owner.InChildren<BattleTeamHud>()!.ExecuteCharacterAbility(
            model, new ManualTargetSelection { EntityIndex = 0, GridIndex = new GridIndex(2, 3) });
        for (var taken = 0; taken < pictures; taken++)
        {
            // Plays before it draws, so the first picture shows the ability one step old: 0.1
            // gives 000.10.png. A step shorter than a frame still plays a whole frame.
            battle.Play(Math.Max(step, Frame));
            using var photograph = battle.Stage.Photograph();
            photograph.SavePng(Path.Combine(folder, ((taken + 1) * step).ToString("000.00", CultureInfo.InvariantCulture) + ".png"));
        }
        foreach (var line in battle.Log.Errors) Console.Error.WriteLine(line);
        return 0;
    }
}
