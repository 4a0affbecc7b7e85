namespace Corvel.Service;

using System.Text;
using Newtonsoft.Json.Linq;

/// <summary>The service's own pages, in the place of the store's, the community's and the survey's.</summary>
static class ServicePages
{
    /// <summary>By how the keys of their addresses begin.</summary>
    static readonly Dictionary<string, string> Pages = new()
    {
        ["ExternalLinks.Store."] = "pages/store.html",
        ["ExternalLinks.Community."] = "pages/community.html",
        ["ExternalLinks.Survey"] = "pages/survey.html?player={0}",
    };

    public static void Announce(Dictionary<string, byte[]> documents, string contentAddress)
    {
        const string document = "JsonConfigData";
        var config = JObject.Parse(Encoding.UTF8.GetString(documents[document]));
        foreach (var setting in config["ConfigDefinition"]!)
            if (Pages.FirstOrDefault(page => ((string)setting["Id"]!).StartsWith(page.Key, StringComparison.Ordinal)).Value is { } page)
                setting["StringValue"] = contentAddress + page;
        documents[document] = Encoding.UTF8.GetBytes(config.ToString());
    }
}
