namespace Keepfall.Game;

/// <summary>The animation that a monster plays, and those that wait.</summary>
public sealed class AnimationComponent : TSComponent
{
    /// <summary>Minimum seconds between two hit animations.</summary>
    public static float hitTime;

    /// <summary>It stands or walks.</summary>
    public bool isStandby;

    /// <summary>The animation for standing or walking.</summary>
    public string useStandbyName = "";
    public string idleName = "", deadName = "", hitName = "";
    string _forwardName = "";

    public float hitCountTime;

    /// <summary>Seconds left of the animation.</summary>
    public float animTime;

    /// <summary>The one that plays, if it isn't standing or walking.</summary>
    public AnimData selectAnimData;
    public string currentAnimName = "";

    /// <summary>Keeps the fight unit until the death animation is over; null without one.</summary>
    public DeadAnimComponent? deadAnimComponent;
    public StandbyType standbyType;

    /// <summary>The most urgent first.</summary>
    public readonly List<AnimData> animDatas = [];

    Skeleton? _skeletonPlayer;

    public bool IsBusy => selectAnimData.Exists || animDatas.Count > 0;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        (isStandby, currentAnimName, standbyType) = (false, "", StandbyType.Forward);
        (hitCountTime, animTime, selectAnimData) = (0, 0, default);
        animDatas.Clear();
        _skeletonPlayer = entity.Object.FindBelow<Skeleton>(inactiveToo: true);
        _skeletonPlayer?.ClearAll();
    }

    public override void Close()
    {
        base.Close();
        _skeletonPlayer = null;
    }

    /// <param name="actionNameStr">The animations for standing, death, a hit and walking; the last may be missing.</param>
    public void SetAnimName(string actionNameStr)
    {
        var names = actionNameStr.Split(',');
        idleName = names[0];
        deadName = names.ElementAtOrDefault(1) ?? "";
        hitName = names.ElementAtOrDefault(2) ?? "";
        _forwardName = useStandbyName = names.ElementAtOrDefault(3) ?? idleName;
        deadAnimComponent = deadName.Length > 0 ? entity!.Object.GetOrAdd<DeadAnimComponent>() : null;
    }

    public void SetStandbyType(StandbyType type)
    {
        standbyType = type;
        useStandbyName = type == StandbyType.Forward ? _forwardName : idleName;
    }

    /// <summary>Lets an animation wait for its turn. A hit is only shown by a monster that does nothing else.</summary>
    public void SetData(in AnimData data)
    {
        if (data.type == AnimType.Hit && (IsBusy || hitCountTime > 0)) return;
        var place = animDatas.Count;
        while (place > 0 && animDatas[place - 1].Rank > data.Rank) place--;
        animDatas.Insert(place, data);
    }

    /// <summary>Forgets the animations that haven't begun, so that their actions ask for them again.</summary>
    public void DropWaiting()
    {
        foreach (var waiting in animDatas) waiting.action?.waitAnim = false;
        animDatas.Clear();
    }

    public void SetTimeScale(float scale) => _skeletonPlayer?.Speed = scale;

    public void PlayAnimByName(string name, AnimType type)
    {
        currentAnimName = name;
        if (name.Length == 0) return;
        if (_skeletonPlayer is null) Log.Error($"没有动画组件 {name}");
        else if (_skeletonPlayer.Play(0, name, loop: type == AnimType.Standby) is { Animation: { } clip } && type != AnimType.Standby) animTime = clip.Duration;
    }
}
