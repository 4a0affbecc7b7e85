namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>A stage of a campaign as the player left it.</summary>
public interface ICampaignStage
{
    string Id { get; }

    IAdventureMapModel MapModel { get; }

    IAdventurePuzzleModel PuzzleModel { get; }

    /// <summary>Fails when the stage was never entered.</summary>
    void Continue();
}

/// <inheritdoc />
public sealed class CampaignStage : ICampaignStage
{
    [JsonProperty("MapModel")]
    AdventureMapModel _mapModel = null!;

    [JsonProperty("PuzzleModel")]
    AdventurePuzzleModel _puzzleModel = null!;

    public CampaignStage()
    {
    }

    public CampaignStage(string id, IAdventureDefinitionProvider definitionProvider, IModelManager modelManager)
    {
        id.ThrowIfNullOrEmpty(nameof(id));
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        modelManager.ThrowIfNull(nameof(modelManager));
        Id = id;
        _mapModel = modelManager.Create<AdventureMapModel>();
        _mapModel.Initialize(definitionProvider.GetAdventureStageDefinition(id));
        _puzzleModel = modelManager.Create<AdventurePuzzleModel>();
        _puzzleModel.Initialize(id, _mapModel, definitionProvider);

        // From now on the puzzle says what stands there, not the map.
        foreach (var trigger in _puzzleModel.GetReadOnlyTriggers())
        {
            _mapModel.RemoveNodeOfPuzzleTrigger(trigger);
            _mapModel.AddNodeForPuzzleTrigger(trigger, id, definitionProvider);
        }
        foreach (var target in _puzzleModel.GetReadOnlyTargets())
        {
            _mapModel.RemoveNodeOfPuzzleTarget(target);
            _mapModel.AddNodeForPuzzleTarget(target, id, definitionProvider);
        }
    }

    public string Id { get; set; } = null!;

    [JsonIgnore]
    public IAdventureMapModel MapModel => _mapModel;

    [JsonIgnore]
    public IAdventurePuzzleModel PuzzleModel => _puzzleModel;

    [JsonIgnore]
    public bool Started => _mapModel.Started;

    public void Start() => _mapModel.Start();

    public void Continue() => _mapModel.Continue();

    public void DeleteNestedModels(IModelManager modelManager)
    {
        modelManager.Delete(_puzzleModel);
        modelManager.Delete(_mapModel);
    }
}
