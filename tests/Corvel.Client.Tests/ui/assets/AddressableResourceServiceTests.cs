namespace Corvel.Client.Tests.UI.Assets;

using System.Numerics;

public sealed class AddressableResourceServiceTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly AddressableResourceService service = new();
    readonly Component first, second;

    public AddressableResourceServiceTests()
    {
        screen.Install("Lamp.xml", """<Object name="Lamp" position="1 2"><Text /></Object>""");
        (first, second) = (SceneObject.Create("first").Add<Text>(), SceneObject.Create("second").Add<Text>());
    }

    public void Dispose() => screen.Dispose();

    LoadedResource<T> Load<T>(string path, Component? owner = null) where T : class => service.LoadResource<T>(path, owner, CancellationToken.None).Ended();

    [Fact]
    public void EachOwnerGivesBackItsOwn()
    {
        var (one, other) = (Load<SceneObject>("Lamp", first), Load<SceneObject>("Lamp", second));
        Assert.Same(one.Asset, other.Asset);

        service.ReleaseResource(one.Asset, first);
        Assert.Equal((false, true), (one.IsLoaded, other.IsLoaded));

        other.Dispose();
        other.Dispose();
        Assert.False(other.IsLoaded);
    }

    [Fact]
    public void AComponentComesWithItsTemplate() => Assert.Equal("Lamp", Load<Text>("Lamp").Asset!.Owner.Name);

    [Fact]
    public void AnEmptyAddressIsNothingAndAWrongOneIsAnError()
    {
        using var log = new LogCapture();
        Assert.False(Load<SceneObject>("").IsLoaded);
        Assert.Throws<InvalidKeyException>(() => Load<SceneObject>("Lmap"));
        Assert.Throws<InvalidOperationException>(() => Load<IDisposable>("Lamp"));
    }

    [Fact]
    public void AnObjectEndsWhenItIsGivenBack()
    {
        var made = service.InstantiateAsync("Lamp", first.Owner, CancellationToken.None).Ended()!;
        var placed = service.InstantiateAsync("Lamp", first.Owner, new(5, 0, 0), Quaternion.Identity, worldPositionStays: false, CancellationToken.None).Ended()!;
        Assert.Equal((new(1, 2, 0), new Vector3(5, 0, 0)), (made.LocalPosition, placed.LocalPosition));

        service.ReleaseResource(made);
        service.CleanUpEverything();

        Assert.Equal((false, false), (made.IsAlive, placed.IsAlive));
    }

    [Fact]
    public void AReloadOfTheGameTakesEverythingBack()
    {
        var lent = Load<SceneObject>("Lamp", first);
        var services = new IocContainer();
        var kept = new AddressableResourceServiceInitializationStrategy(service, services).ExecuteStrategyAsync(screen.Log, CancellationToken.None).Ended();
        Assert.Same(service, kept);
        Assert.False(lent.IsLoaded);
        Assert.NotNull(services.GetSingleton<IResourceService>()!.LoadResource<SceneObject>("Lamp", first, CancellationToken.None).Ended());
    }
}
