namespace Orlend.Sdk.ModelFramework;

/// <summary>Who loads a content document besides the device.</summary>
public enum ContentLoad
{
    /// <summary>Nobody: the document is requested for the device alone.</summary>
    Client = 0,
    Server = 1,
}
