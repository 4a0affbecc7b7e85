/*
 * Checks how enemy figures behave on a small test screen whose clock moves only through Step. The
 * attack tests hold the task from AnimateAttackAsync and see what completes it: the blow, a hit, a
 * cancelled turn or plain waiting. The other tests cover the shake of the world's bounds and the
 * choice of an enemy's parts, with objects of their own on the same clock.
 */
namespace Corvel.Client.Tests.Battle;

using System.Numerics;

public sealed class EnemyFigureTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly EnemyVisuals figure;

    public EnemyFigureTests()
    {
        // StillFigure takes the place of the animation, so no clip ever reports a blow on its own.
        figure = screen.Show("""<Object name="Kettle"><EnemyVisuals root="root" /><StillFigure /><Object name="root" /></Object>""").Get<EnemyVisuals>()!;
        screen.Services.Inject(figure);
        // The first half second after a hit counts as being hit.
        screen.Step(1);
    }

    [Theory]
    [InlineData("blow", 0.1f)]
    [InlineData("hit", 0.1f)]
    [InlineData("cancel", 0.1f)]
    [InlineData("nothing", 4.1f)]
    public void ATurnGoesOnAfterTheBlowOrWhateverComesInstead(string happens, float endsAfter)
    {
        screen.Step(0); // what begins outside of the world's frames does not end with them
        using var turn = new CancellationTokenSource();
        var attack = figure.AnimateAttackAsync(isAbility: false, turn.Token);
        // Three steps without any event show that the attack is really waiting before something is
        // made to happen.
        screen.Step(.1f, 3);
        Assert.False(attack.IsCompleted);
        if (happens == "blow") figure.OnAttackConnect();
        if (happens == "hit") figure.AnimateDamage();
        if (happens == "cancel") turn.Cancel();
        // Turns seconds into steps of .1: 0.1 gives 1 and 4.1 gives 41. Rounding keeps a float
        // just below a whole number from losing a step. With the three steps before, the
        // uneventful case gets 4.4 seconds in all.
        screen.Step(.1f, (int)MathF.Round(endsAfter * 10));
        Assert.Equal((true, happens == "cancel"), (attack.IsCompleted, attack.IsCanceled));

        // Whatever ended it, the figure can attack again.
        Assert.Null(figure.AnimateAttackAsync(isAbility: true, default).Exception);
    }

    [Fact]
    public void AFigureThatWasJustHitDoesNotHoldUpTheTurn()
    {
        figure.AnimateDamage();
        // No step lies between the hit and the attack, so the task has to be complete as soon as
        // it is returned.
        Assert.True(figure.AnimateAttackAsync(isAbility: false, default).IsCompletedSuccessfully);
    }

    [Fact]
    public void AShakeTakesTheStrongestWishAndEndsWhereItBegan()
    {
        var bounds = SceneObject.Create("Bounds").Add<WorldBounds>();
        bounds.Center = new(1, 2, 0);
        bounds.ShakeBounds(.3f, .1f);
        bounds.ShakeBounds(.1f, .4f);
        var furthest = 0f;
        // These frames cover .28 seconds, and the six after them lead to .34, by when the centre
        // must be back exactly where it was, with no drift left over.
        for (var frame = 0; frame < 28; frame++)
        {
            screen.Step(.01f);
            furthest = Math.Max(furthest, Vector3.Distance(bounds.Center, new(1, 2, 0)));
        }
        Assert.InRange(furthest, .1f, .7f);
        screen.Step(.01f, 6);
        Assert.Equal(new(1, 2, 0), bounds.Center);
    }

    [Fact]
    public void AnEnemyWearsOneOfItsHatsEachTimeItAppears()
    {
        // A fixed seed makes the thirty draws the same in each run, so that no look is missing by
        // bad luck.
        Chance.Seed(1);
        var enemy = screen.Show("""
            <Object name="Cat">
              <VariationController>
                <VariationSets><Item><Sets><Item><Items><Item>Cap</Item><Item>Feather</Item></Items></Item><Item><Items><Item>Crown</Item></Items></Item></Sets></Item></VariationSets>
                <AdditionalParts><Item>Bell</Item></AdditionalParts>
              </VariationController>
              <Object name="Cap" /><Object name="Feather" /><Object name="Crown" /><Object name="Bell" />
            </Object>
            """);
        var looks = new SortedSet<string>();
        for (var i = 0; i < 30; i++)
        {
            // Switching the enemy off and on again makes it appear anew, which is when its parts
            // are chosen.
            enemy.SetActive(false);
            enemy.SetActive(true);
            looks.Add(string.Join(' ', enemy.Children.Where(part => part.ActiveSelf).Select(part => part.Name)));
        }
        // Two sets, each with or without the bell, make four looks. Cap and Feather share a set
        // and so come only together.
        Assert.Equal(["Cap Feather", "Cap Feather Bell", "Crown", "Crown Bell"], looks);
    }

    public void Dispose() => screen.Dispose();
}

/// <summary>A figure whose clips a test plays itself.</summary>
public sealed class StillFigure : Component, IEnemyAnimationController
{
    /// <summary>
    /// Left empty so that the blow arrives only when a test calls OnAttackConnect.
    /// </summary>
    public void AnimateAttack(bool isAbility)
    {
    }

    public void AnimateDamage()
    {
    }
}
