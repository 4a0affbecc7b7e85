namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>The player's messages in the order of their arrival.</summary>
public sealed class InboxModel : Model
{
    [JsonProperty("InboxItems")]
    public List<InboxItem>? Items { get; set; }

    public void Initialize() => Items = [];

    public InboxItem? Find(string id) => Items?.Find(item => item.Id == id);
}
