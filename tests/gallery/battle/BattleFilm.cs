namespace Corvel.Gallery;

using System.Globalization;

/// <summary>Plays a real battle, a move or a power whenever the player may act, and draws it again and again.</summary>
static class BattleFilm
{
    const float Frame = 1 / 60f;

    /// <param name="folder">Gets the pictures; their names are the seconds since the start of the battle.</param>
    /// <param name="step">Seconds from one picture to the next.</param>
    /// <param name="mode">As whose battle it is shown; the rules stay those of the story.</param>
    /// <param name="board">The first gems, a word for each row: "GBLDGBL RRGRRLD ...".</param>
    public static int Take(string folder, string mission, float from, float step, int pictures, string? board = null, GameplayMode mode = GameplayMode.Story)
    {
        Directory.CreateDirectory(folder);
        using var battle = new PlayedBattle(mission, board);
        battle.Player.CurrentMission.GameplayMode = mode;
        var start = battle.Scene.StartBattleAsync();
        var player = new AutoBattler(battle.Model, new Finger(battle), new RandomModel(), battle.Log, battle.Scene.GetAutoBattlerSettings());
        var taken = 0;
        for (var time = 0f; taken < pictures; time += Frame)
        {
            battle.Play(Frame);
            if (!battle.Scene.InputLocked) player.NextMove();
            if (time < from + (taken * step)) continue;
            taken++;
            using var photograph = battle.Stage.Photograph();
            photograph.SavePng(Path.Combine(folder, time.ToString("000.00", CultureInfo.InvariantCulture) + ".png"));
        }
        foreach (var line in battle.Log.Errors) Console.Error.WriteLine(line);
        return start.IsFaulted ? 1 : 0;
    }

    sealed class Finger(PlayedBattle battle) : IAutoBattleConnector
    {
        public SwapGemsHistory? SwapGems(GridIndex from, GridIndex to)
        {
            battle.Swipe(from, to);
            return null;
        }

        public void UseCharacterAbility(CharacterBattleModel model, int characterIndex, ManualTargetSelection selectedTarget) =>
            battle.Scene.Owner.InChildren<BattleTeamHud>()!.ExecuteCharacterAbility(model, selectedTarget);
    }
}
