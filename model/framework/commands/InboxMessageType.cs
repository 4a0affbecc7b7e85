namespace Orlend.Sdk.ModelFramework;

/// <summary>What an inbox message carries.</summary>
public enum InboxMessageType : byte
{
    TrustedCommand = 1,
    SupportCommand = 2,
}
