/*
 * Checks when a particle system emits, fades, stops and reports its end. The constructor sets up
 * one effect that the tests share as a starting point: it waits 0.5 seconds, then emits 4
 * particles a second for one second, each living 0.5. Run steps by a quarter second, so one frame
 * of emission makes one particle.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class ParticleTests : IDisposable
{
    readonly World world = new();
    readonly SceneObject effect = SceneObject.Create("Effect");
    readonly ParticleSystem sparks;

    public ParticleTests()
    {
        // A fixed seed makes random choices the same in each run.
        Chance.Seed(1);
        sparks = effect.Add<ParticleSystem>();
        (sparks.Duration, sparks.Rate, sparks.Lifetime, sparks.StartDelay) = (1, 4, new(0.5f, 0.5f), 0.5f);
        sparks.Shape = ParticleShape.Line;
    }

    public void Dispose() => world.Dispose();

    sealed class Ear : Component
    {
        public int Ends;
        protected override void OnParticlesStopped() => Ends++;
    }

    static void Run(int frames)
    {
        for (var i = 0; i < frames; i++) Loop.Step(0.25f);
    }

    [Fact]
    public void ParticlesAppearAfterTheDelayFlyFadeAndTheEndIsToldOnce()
    {
        var ear = effect.Add<Ear>();
        (sparks.StartSpeed, sparks.ColorOverLife) = (new(2, 2), new Gradient(new GradientKey(0, Color.White), new GradientKey(1, Color.Clear)));
        Run(2);
        Assert.Equal(0, sparks.Particles.Length);
        Run(2);
        Assert.Equal(2, sparks.Particles.Length);
        // The oldest particle is 0.25 seconds old: it flew 2 × 0.25 = 0.5 and has half its life,
        // and so half its alpha, left.
        Assert.Equal((0.5f, 0.5f), (sparks.Particles[0].Position.Y, sparks.Particles[0].Color.A));
        Run(10);
        Assert.Equal((0, false, 1), (sparks.Particles.Length, sparks.IsPlaying, ear.Ends));

        sparks.Play();
        Run(3);
        Assert.True(sparks.IsPlaying);
    }

    [Fact]
    public void AStoppedEffectFadesAPausedOneStandsAndAClearedOneIsGone()
    {
        Run(3);
        sparks.Pause();
        Run(10);
        Assert.Equal(1, sparks.Particles.Length);
        sparks.Play();
        sparks.Stop();
        // Stop only ends the emission. The effect counts as playing while a particle lives, and
        // Clear removes the last one.
        Assert.True(sparks.IsPlaying);
        sparks.Clear();
        Assert.False(sparks.IsPlaying);
        sparks.Emit(3);
        Run(1);
        Assert.Equal(3, sparks.Particles.Length);
    }

    [Fact]
    public void ParticlesInTheWorldStayBehind()
    {
        (sparks.IsInWorld, sparks.StartSpeed, sparks.ShapeScale) = (true, Vector2.Zero, Vector2.Zero);
        effect.LocalPosition = new(5, 0, 0);
        sparks.Emit(1);
        effect.LocalPosition = new(9, 0, 0);
        Run(1);
        Assert.Equal(5, sparks.Particles[0].Position.X);
    }
}
