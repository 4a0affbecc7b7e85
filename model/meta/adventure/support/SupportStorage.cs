namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>What waits for campaigns that are not open, in the order in which support asked for it.</summary>
public sealed class SupportStorage
{
    [JsonProperty]
    OrderedDictionary<string, List<SupportAction>> _supportActions = [];

    public void AddSupportAction(string campaignId, SupportAction action)
    {
        if (!_supportActions.TryGetValue(campaignId, out var actions)) _supportActions.Add(campaignId, actions = []);
        actions.Add(action);
    }

    public bool HasSupportActions(string campaignId) => _supportActions.ContainsKey(campaignId);

    public IEnumerable<SupportAction> GetSupportActions(string campaignId, SupportActionType type) =>
        _supportActions.GetValueOrDefault(campaignId, []).Where(action => action.Type == type);

    public void ClearSupportActions(string campaignId) => _supportActions.Remove(campaignId);
}
