namespace Corvel.UI.Adventure;

/// <summary>Makes ready what the moor needs when it is entered for the first time since the game started.</summary>
public sealed class AdventureFirstVisitStrategy
{
    const string Content = "JsonAdventureData";

    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] PlayerModel _player = null!;

    Task<object?>? _books;
    bool _executed;

    public bool KnowsBooks => _books is { IsCompletedSuccessfully: true, Result: not null };

    public async Task ExecuteAsync()
    {
        if (_executed) return;
        await ReadBooksAsync();
        _pipeline.ExecuteCommand(new RegisterAdventureAbilitiesCommand(_player));
        _pipeline.ExecuteCommand(new RegisterAdventureDependenciesCommand(_player));
        _executed = true;
    }

    /// <summary>Once. After a failure it tries again.</summary>
    public Task ReadBooksAsync()
    {
        if (_books is not { IsCompleted: false } && !KnowsBooks) _books = LoadBooksAsync();
        return _books!;
    }

    /// <summary>Reading them takes several frames' time: another thread has it.</summary>
    async Task<object?> LoadBooksAsync()
    {
        var books = await _pipeline.LoadContentAsync(Content, Content, CancellationToken.None);
        if (books is LazyContentLoader document) await Task.Run(() => BootstrapContainers.Read(document));
        return books;
    }
}
