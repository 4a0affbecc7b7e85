/*
 * Checks that a LocalResourceLoader keeps only what was asked for last and gives the rest back to
 * its service. SlowShelf plays the service: LoadResource hands out a task that stays open until
 * Deliver is called for its path, so the test decides the order of arrival.
 */
namespace Corvel.Client.Tests.UI;

using System.Numerics;

public sealed class ResourceLoaderTests
{
    sealed class SlowShelf : IResourceService
    {
        readonly Dictionary<string, TaskCompletionSource<string>> arrivals = [];

        public List<object> GivenBack { get; } = [];

        /// <summary>
        /// Load must have been called for the path before, or the lookup throws.
        /// </summary>
        public void Deliver(string path) => arrivals[path].SetResult("asset " + path);

        public async Task<T?> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class => (T)(object)await (arrivals[path] = new()).Task;

        public void ReleaseResource(object resource, Component? owner) => GivenBack.Add(resource);

        public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token) => throw new NotSupportedException();

        public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, Vector3 position, Quaternion rotation, CancellationToken token) => throw new NotSupportedException();

        public IResourceLoader<T> CreateResourceLoader<T>() where T : class => new LocalResourceLoader<T>(this);
    }

    [Fact]
    public async Task WhatWasAskedForLastCountsWheneverItArrives()
    {
        var shelf = new SlowShelf();
        var loader = shelf.CreateResourceLoader<string>();
        var (first, second) = (loader.Load(null, "a"), loader.Load(null, "b"));
        shelf.Deliver("b");
        shelf.Deliver("a");
        // Both loads must be through before the checks, since the outdated "a" is given back only
        // after it arrives.
        await Task.WhenAll(first, second);
        Assert.Equal("asset b", loader.Resource);
        Assert.Equal(["asset a"], shelf.GivenBack);

        var late = loader.Load(null, "c");
        // Disposed while "c" is on its way: "b" goes back first, and "c" follows when it arrives.
        loader.Dispose();
        shelf.Deliver("c");
        await late;
        Assert.Null(loader.Resource);
        Assert.Equal(["asset a", "asset b", "asset c"], shelf.GivenBack);
    }
}
