namespace Corvel.UI.Adventure;

/// <summary>The campaign that is open. Everything on the moor that changes it goes through here.</summary>
public interface ICampaignController
{
    ICampaignProgressModel Campaign { get; }

    void StartAdventure();

    void ContinueAdventure();

    /// <summary>For steps that only show something.</summary>
    void CompleteClientOnlyStep(string nodeId);

    void RestartCampaign();

    void SetCampaignStage(string stageId);

    void ClaimCampaignCompletionReward();

    void RemoveTileForCompletedNode(string nodeId);

    void ClaimNodeReward(string targetNodeId);

    /// <summary>Those who have joined on the moor.</summary>
    IEnumerable<ICharacterItem> GetAllyCharacters();

    void MovePlayerToTile(TilePath path);

    void ClearFogAt(TileIndex tileIndex);

    /// <summary>The map closes, and everything is saved.</summary>
    void LeaveCampaign();

    /// <summary>Completes what is not saved; after loading.</summary>
    void RehydrateCampaign();

    void ConsumeInboundSupportActions();
}
