namespace Corvel.UI.Adventure;

/// <summary>Makes ready what the moor needs when it is entered for the first time since the game started.</summary>
public sealed class AdventureFirstVisitStrategy
{
    const string Content = "JsonAdventureData";

    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] PlayerModel _player = null!;

    bool _executed;

    public async Task ExecuteAsync()
    {
        if (_executed) return;
        await _pipeline.LoadContentAsync(Content, Content, CancellationToken.None);
        _pipeline.ExecuteCommand(new RegisterAdventureAbilitiesCommand(_player));
        _pipeline.ExecuteCommand(new RegisterAdventureDependenciesCommand(_player));
        _executed = true;
    }
}
