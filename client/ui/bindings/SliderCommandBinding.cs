namespace Corvel.UI;

/// <summary>
/// Lets a slider from 0 to 1 choose a whole number: it sends the command of its object with that part of the bound value, which
/// is the most there can be.
/// </summary>
public sealed class SliderCommandBinding : BindingBase
{
    long _most;

    /// <summary>The member of the command that takes the number.</summary>
    public string CommandField { get; set; } = "Amount";

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(long)];

    public override void Bind() => _most = GetValueFromDataContext<long>();

    protected override void OnWake() => this.GetRequired<Slider>().Changed += Send;

    void Send(float part)
    {
        var context = this.GetRequired<CommandContext>();
        context.UpdateCommand(CommandField, (long)MathF.Round(part * _most));
        context.SendCommand();
        AudioComponentBase.PlaySound("SFX_Slider");
    }
}
