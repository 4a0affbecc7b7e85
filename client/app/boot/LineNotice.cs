namespace Corvel;

/// <summary>Lies over every screen while the game service owes an answer for long. Play goes on below it.</summary>
public sealed class LineNotice : Component
{
    /// <summary>Seconds in which a line may come back without a word.</summary>
    const float Patience = 5;

    const int StepsOfATurn = 8;

    [Setting] SceneObject _toast = null!;
    [Setting] Text _text = null!;
    [Setting] SceneObject _pin = null!;

    float _waited;

    /// <summary>Call once a frame.</summary>
    public void Show(bool isWaiting, IocContainer services)
    {
        _waited = isWaiting ? _waited + Time.UnscaledDelta : 0;
        if (_waited < Patience) _toast.SetActive(false);
        else if (_toast.ActiveSelf) _pin.LocalAngle = -360f / StepsOfATurn * (int)(_waited * StepsOfATurn);
        else if (services.GetSingleton<ILocalizationProvider>() is { Ready: true } texts) Open(texts.Get("Title.Loading.Slow"));
    }

    void Open(string words)
    {
        _text.Value = words;
        _toast.SetActive(true);
    }
}
