/*
 * Builds a battle scene by hand, without playing a fight, and photographs its displays. Take loads
 * the staged battle, hangs the place, the foes and the team into it, and then Fight sends made-up
 * receipts straight to the displays. These only start their animations; the Step that follows
 * moves them on, so the seconds decide how far bars and numbers have come in the picture. The
 * displays get their services injected before they are used.
 */
namespace Corvel.Gallery;

using System.Numerics;

/// <summary>Draws what is written on a battle: the team, the bars of a wave, and the numbers of a few blows.</summary>
static class BattlePicture
{
    /// <summary>
    /// The size of one cell of the enemies' board in world units: twice as high as it is wide.
    /// </summary>
    const float Cell = 0.75f, Row = 1.5f;

    public static int Take(string picture, float seconds)
    {
        using var world = new World();
        using var stage = new Stage();
        world.Picture = stage;
        var battle = new StagedBattle("Chapter1Mission4", "Hero_BramTolliver", "Hero_IsoldeCombe", "Hero_WeatherAgnes", "Hero_VesperQuill", "Hero_MossieCrake");
        battle.Load();
        var canvas = SceneObject.Create("Hud", battle.Root);
        canvas.Add<Canvas>().Mode = CanvasMode.Camera;
        canvas.Get<Canvas>()!.SortingLayer = "UI";
        ShowPlace(battle);
        // ToList makes the foes now and just once. A bare Select would build them only when
        // somebody reads the list, and again at each reading.
        var enemies = battle.Model.EnemyGrid.Models.Select(enemy => ShowEnemy(battle, canvas, enemy)).ToList();
        var team = Resources.Load<SceneObject>("battle/hud/Team")!.Copy(canvas).Get<BattleTeamHud>()!;
        battle.Services.Inject(team);
        Step(.3f);
        var combo = Resources.Load<SceneObject>("battle/hud/Combo")!.Copy(canvas).Get<ComboController>()!;
        battle.Services.Inject(combo);
        combo.AnnounceCombo(3, new(1.25));
        Fight(team.GetAllCharactersList(), enemies);
        // The output path itself is the switch: a path with "tooltip" in it, in lower case, also
        // gets the tooltip of the second hero.
        if (picture.Contains("tooltip")) Explain(battle, canvas, team.GetAllCharactersList()[1].CharacterModel);
        Step(seconds);
        using var photograph = stage.Photograph();
        photograph.SavePng(picture);
        return 0;
    }

    /// <summary>
    /// Runs the loop in frames of a sixtieth of a second, so .3 is about 18 frames and 0 is none.
    /// The short sleep gives work on other threads some real time between the frames.
    /// </summary>
    static void Step(float seconds)
    {
        for (var time = 0f; time < seconds; time += 1 / 60f)
        {
            Thread.Sleep(1);
            Loop.Step(1 / 60f);
        }
    }

    static void ShowPlace(StagedBattle battle)
    {
        var place = SceneObject.Create("Place", battle.Root).Add<SpriteRenderer>();
        place.Sprite = Resources.Load<Sprite>("places/MarketLane");
        place.SortingOrder = -1;
    }

    /// <summary>The board of enemies begins at the upper left, below the buttons.</summary>
    static EnemyHud ShowEnemy(StagedBattle battle, SceneObject canvas, EnemyBattleModel enemy)
    {
        var box = enemy.BoundingBox;
        var (width, height) = (box.Columns * Cell, box.Rows * Row);
        // The middle of the lower edge of the foe's box, with rows counted downwards. A box two
        // columns wide and one row high in the upper left corner is 1.5 by 1.5, so its foot lies
        // at -5.25 + 0.75 = -4.5 and 7.9 - 1.5 = 6.4.
        var foot = new Vector3(-5.25f + box.Min.Column * Cell + width / 2, 7.9f - (box.Max.Row + 1) * Row, 0);
        var figure = SceneObject.Create(enemy.LocalId, battle.Root).Add<Figure>();
        // Only the last part of the prefab's path names the art, so the folders before it do not
        // matter.
        figure.Art = Resources.Load<FigureArt>("enemies/" + enemy.PrefabPath.Split('/')[^1]);
        figure.Owner.WorldPosition = foot + new Vector3(0, .36f, 0);
        figure.Owner.LocalScale = new(.5f);
        // The lowest row that the foe covers chooses the layer, so a foe two rows high is sorted
        // with the lower one.
        figure.SortingLayer = $"EnemyRow{box.Max.Row}";

        var hud = Resources.Load<SceneObject>("battle/hud/Enemy")!.Copy(canvas).Get<EnemyHud>()!;
        battle.Services.Inject(hud);
        hud.Init(enemy, new() { CurrentHealth = enemy.CurrentHealth, CurrentMana = enemy.CurrentMana, CurrentActionTimer = enemy.ActionTimer }, foot, width, height, box.Max.Row);
        hud.FadeIn(.1f);
        return hud;
    }

    /// <summary>
    /// Needs five heroes and at least two foes, because it reaches for them by index.
    /// </summary>
    static void Fight(IReadOnlyList<CharacterHud> team, IReadOnlyList<EnemyHud> enemies)
    {
        // Shares of each hero's full mana, cut to whole numbers: .55 of 50 gives 27. Only the
        // third hero gets all of it, which makes mana == 1 true for him alone and matches the
        // ready ability shown below.
        foreach (var (hero, mana) in team.Zip([.55f, .3f, 1, .7f, .2f])) hero.AlterMana(new(hero.CharacterModel.LocalId, 1, (int)(hero.CharacterModel.MaxMana * mana), mana == 1, false, false));
        team[2].ToggleAbilityReadyVisuals(true);
        team[2].ToggleAbilityPassiveEffects(true);
        team[1].TemporaryEffectAdded(new(team[1].CharacterModel.LocalId, TemporaryEffectId.Shield, 40));
        Strike(team[4], FactionColor.L, .65);
        Strike(team[0], FactionColor.B, .18);
        // Goes through the kinds of effects in turn and begins again after the last, so there may
        // be more foes than kinds.
        for (var i = 0; i < enemies.Count; i++) enemies[i].TemporaryEffectPanel.EffectAdded(new("", TemporaryEffectKind.All[i % TemporaryEffectKind.All.Count].Id, i + 1));
        Collide(enemies[0], EmpoweredOrCrackedStatus.Empowered, .6);
        Collide(enemies[1], EmpoweredOrCrackedStatus.None, .2);
        enemies[^1].OnManaAltered(new("Foe", 1, 5, true, false, intendsToUseAbility: true));
    }

    /// <summary>
    /// Reckons with 400 health whatever the foe's model says; a part of .6 makes a blow of 240.
    /// </summary>
    static void Collide(EnemyHud enemy, EmpoweredOrCrackedStatus gem, double part)
    {
        var damage = new ResultingDamage(FactionColor.B, 400 * new Orlend.Sdk.Math.FixedPoint(part), false, null);
        enemy.OnGemCollided(new(new("Foe", damage, 400, 400, 400 - damage.TotalDamage, FactionColor.R, default), default, gem));
    }

    static void Explain(StagedBattle battle, SceneObject canvas, Corvel.Model.Battle.Characters.CharacterBattleModel hero)
    {
        var tooltip = Resources.Load<SceneObject>("battle/hud/AbilityTooltip")!.Copy(canvas).Get<Corvel.UI.AbilityTooltip>()!;
        battle.Services.Inject(tooltip);
        var name = battle.Services.GetSingleton<Orlend.Sdk.Globalization.ILocalizationProvider>()!.Get($"Character_{hero.Id}_Name");
        tooltip.ToggleTooltip(hero.Id, hero.LocalId, name, hero.Faction, 60, hero.CurrentHealth, hero.MaxHealth, hero.CurrentAttack, Suffer());
    }

    /// <summary>
    /// The hero himself is under no effect. The tooltip gets stubs that are given just the members
    /// named here.
    /// </summary>
    static IReadOnlyTemporaryEffectController Suffer()
    {
        (TemporaryEffectId Id, int Value)[] effects = [(TemporaryEffectId.Shield, 1240), (TemporaryEffectId.Regen, 3), (TemporaryEffectId.Weakness, 1), (TemporaryEffectId.Thorns, 2)];
        return Stub.Of<IReadOnlyTemporaryEffectController>(("ActiveEffects", effects
            .Select(effect => Stub.Of<IReadOnlyTemporaryEffect>(("Id", effect.Id), ("DisplayValue", new Orlend.Sdk.Math.FixedPoint(effect.Value)))).ToList()));
    }

    /// <summary>
    /// The blow is a share of the hero's full health, so .65 of 1000 is 650, and the receipt starts
    /// from full health.
    /// </summary>
    static void Strike(CharacterHud hero, FactionColor color, double part)
    {
        var model = hero.CharacterModel;
        var damage = new ResultingDamage(color, model.MaxHealth * new Orlend.Sdk.Math.FixedPoint(part), false, null);
        // Not awaited: Take has to go on and step the loop while the blow is being shown.
        _ = hero.ReceiveAttackAsync(new("Somebody", new(model.LocalId, damage, model.MaxHealth, model.MaxHealth, model.MaxHealth - damage.TotalDamage, model.Faction, default)));
    }
}
