namespace Corvel.Client.Tests.Net;

using Corvel.DevTools;

/// <summary>A player who has begun on two devices, and somebody who would like to have their game.</summary>
public sealed class AccountTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    readonly Device kitchen, attic, thief;

    public AccountTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        (kitchen, attic, thief) = (Begin(3), Begin(1), Begin(0));
        Assert.Equal((Guid.Empty, Guid.Empty), Link(kitchen, LocalSignature.Sign("marta")));
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void AGameGoesToTheOtherDeviceOfItsPlayerAndToNobodyElse()
    {
        Assert.Null(Link(thief, "marta"));
        Assert.Null(Link(thief, LocalSignature.Sign("eve").Replace("eve", "marta")));
        var (token, owner) = Link(attic, LocalSignature.Sign("marta"))!.Value;
        Assert.Equal(kitchen.Pipeline.PublicId, owner);
        thief.Pipeline.AccountRestore(token);
        attic.Pipeline.AccountRestore(Guid.NewGuid());
        thief.Play(1);
        Assert.DoesNotContain(thief.Reports.Concat(attic.Reports), report => report.StartsWith("Error", StringComparison.Ordinal));
        Assert.Equal(0, Return(thief).Gardener.Apples);

        attic.Pipeline.AccountRestore(token);
        attic.Play(1);
        Assert.Contains("Error AccountRestore: ", attic.Reports);
        Assert.Equal([3], Return(attic).Gardener.Picked);
        kitchen.Play(1);
        Assert.Contains("Error AnotherConnection: ", kitchen.Reports);
    }

    [Fact]
    public void TheGameThatIsKeptIsTheOneToBeFoundFromThenOn()
    {
        var (token, _) = Link(attic, LocalSignature.Sign("marta"))!.Value;
        thief.Pipeline.AccountOverwrite(token);
        attic.Pipeline.AccountOverwrite(token);
        attic.Play(1);
        Assert.Equal((Guid.Empty, Guid.Empty), Link(attic, LocalSignature.Sign("marta")));
        Assert.Equal(attic.Pipeline.PublicId, Link(kitchen, LocalSignature.Sign("marta"))!.Value.Owner);
        Assert.Equal([3], Return(kitchen).Gardener.Picked);
        Assert.Equal([1], Return(attic).Gardener.Picked);
    }

    /// <summary>The request, its answer or the last word of the session may get lost. Then it can be asked once more, or is done.</summary>
    [Fact]
    public void WhereverTheLineBreaksTheGameArrives()
    {
        for (var frames = 0; frames < 4; frames++)
        {
            var line = new DirectTransport(service);
            var device = new Device(new Orchard(clock), clock, line).Join();
            var (token, _) = Link(device, LocalSignature.Sign("marta"))!.Value;
            line.BreaksAfter = frames;
            device.Pipeline.AccountRestore(token);
            device.Play(15);
            if (!IsEnded()) device.Pipeline.AccountRestore(token);
            device.Play(1);
            Assert.True(IsEnded(), $"After {frames} frames: {string.Join(", ", device.Reports)}");
            Assert.Equal([3], Return(device).Gardener.Picked);

            bool IsEnded() => device.Reports.Contains("Error AccountRestore: ");
        }
    }

    Device Begin(int apples)
    {
        var device = new Device(new Orchard(clock), clock, new DirectTransport(service)).Join();
        if (apples > 0) device.Pick(apples);
        device.Play(1);
        return device;
    }

    /// <summary>The game starts anew there.</summary>
    Device Return(Device device) => new Device(new Orchard(clock), clock, new DirectTransport(service)).Join(device.Token);

    /// <returns>None when the service says no.</returns>
    static (Guid Token, Guid Owner)? Link(Device device, string id)
    {
        (Guid, Guid)? answer = null;
        device.Pipeline.AccountEnable(AccountType.GooglePlay, id, (token, owner) => answer = (token, owner));
        device.Play(1);
        return answer;
    }
}
