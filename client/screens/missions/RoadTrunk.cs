namespace Corvel.UI.Missions;

using System.Numerics;

/// <summary>Stands at the end of a road. With the last lamp it opens, and what the road pays comes out of it.</summary>
public sealed class RoadTrunk : Component
{
    const float Swelling = .22f;
    const float Opened = 1.35f;
    const float DelayBetween = .06f;
    const float Flight = .4f;

    [Setting] SceneObject _shut = null!;
    [Setting] SceneObject _open = null!;

    readonly List<Tween> _coming = [];

    /// <param name="rewards">Unseen until then.</param>
    public void Open(CanvasGroup rewards)
    {
        var swelling = Owner.ScaleTo(new(Opened), Swelling);
        swelling.Ease = Ease.OutBack;
        swelling.OnComplete = () =>
        {
            Show(isOpen: true);
            LetOut(rewards);
        };
        _coming.Add(swelling);
    }

    /// <summary>Nobody has to wait for what is already theirs.</summary>
    public void Finish()
    {
        // The first one brings the others.
        for (var i = 0; i < _coming.Count; i++) _coming[i].Complete();
        _coming.Clear();
    }

    protected override void OnEnabled()
    {
        foreach (var tween in _coming) tween.Kill();
        _coming.Clear();
        Owner.LocalScale = Vector3.One;
        Show(isOpen: false);
    }

    protected override void OnUpdate()
    {
        if (_coming.Count > 0 && Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)) Finish();
    }

    void Show(bool isOpen)
    {
        _shut.SetActive(!isOpen);
        _open.SetActive(isOpen);
    }

    void LetOut(CanvasGroup rewards)
    {
        rewards.Alpha = 1;
        foreach (var (index, reward) in rewards.Owner.AllInChildren<FlyingMovementBinding>().Select(binding => binding.Owner).Index())
        {
            // A short row would come up by itself.
            Tweens.Kill(reward);
            var (home, trunk) = (reward.LocalPosition, Vector3.Transform(Owner.WorldPosition, reward.Parent!.WorldToLocal));
            var part = 0f;
            void Place(float value)
            {
                part = value;
                reward.LocalPosition = Vector3.Lerp(trunk, home, value);
                reward.LocalScale = new(value);
            }
            Place(0);
            var flight = Tweens.Value(() => part, Place, 1, Flight);
            (flight.Target, flight.Delay, flight.Ease) = (reward, DelayBetween * index, Ease.OutCubic);
            _coming.Add(flight);
        }
    }
}
