namespace Corvel.Gallery;

/// <summary>Draws a battle in which everybody is under something, each under the next of the temporary effects.</summary>
static class LastingEffects
{
    /// <param name="first">The effect that the first fighter is under.</param>
    /// <param name="each">How many each of them has.</param>
    /// <param name="seconds">How long ago they came.</param>
    public static int Take(string picture, string mission, int first, int each, float seconds)
    {
        using var battle = new PlayedBattle(mission).Start();
        var effect = first;
        foreach (var foe in battle.Foes.GetAllEnemies())
            for (var i = 0; i < each; i++) foe.TemporaryEffectAdded(Next(foe.EnemyModel.LocalId));
        foreach (var hero in battle.Scene.Owner.InChildren<BattleTeamHud>()!.GetAllCharactersList())
            for (var i = 0; i < each; i++) hero.TemporaryEffectAdded(Next(hero.CharacterModel.LocalId));
        battle.Play(seconds);
        using var photograph = battle.Stage.Photograph();
        photograph.SavePng(picture);
        return 0;

        TemporaryEffectDisplayReceipt Next(string owner) => new(owner, TemporaryEffectKind.All[effect++ % TemporaryEffectKind.All.Count].Id, 2);
    }
}
