namespace Brox.Sdk;

/// <summary>What kind of text is moderated.</summary>
public enum ModerationValueType : byte
{
    Name = 1,
    Text = 2,
}
