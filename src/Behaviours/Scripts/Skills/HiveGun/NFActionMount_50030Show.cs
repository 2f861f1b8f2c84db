using System.Numerics;

namespace Keepfall.Game;

/// <summary>The hive gun's health and cooling bars, and for its summoner the button to get on and off.</summary>
[Needs(MaxCooling, NowCooling, RiderState)]
public sealed class NFActionMount_50030Show : TwinBarDisplay
{
    const string MaxCooling = "maxCooling", NowCooling = "nowCooling", RiderState = NFActionMount_50030ControlBase.RiderState;

    /// <summary>From the anchor, in the world space of the canvas.</summary>
    static readonly Vector3 ButtonPlace = new(.85f, -.85f, 0);

    public Template coolingSliderTemplate = null!;

    /// <summary>A button whose first child is the picture for getting on, and whose second that for getting off.</summary>
    public Template actionButtonTemplate = null!;

    SceneObject actionObj = null!;

    /// <summary>The summoner touches the gun.</summary>
    bool summonerNear;

    bool IsRidden => Need<bool>(RiderState);

    protected override Template SecondTemplate => coolingSliderTemplate;

    protected override float SecondValue => Need<float>(NowCooling) / Need<float>(MaxCooling);

    protected override (float Health, float Second) Heights => (UpperBar, LowerBar);

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += contact => Touched(contact, touching: true);
        unit.OnCollideTriggerLeave += contact => Touched(contact, touching: false);
    }

    protected override void Begin()
    {
        base.Begin();
        summonerNear = false;
        if (canvas is null) return;
        actionObj = CreateElement(actionButtonTemplate);
        actionObj.Active = false;
        actionObj.Get<Button>()!.Clicked += ActionButtonClick;
    }

    protected override void Show()
    {
        base.Show();
        if (unit.createrRole?.unit is not NFRole { IsControlled: true } hero || !Decides) return;
        var riding = IsRidden;
        actionObj.Active = riding || summonerNear && !hero.IgnoreTransformState && !IsOutdone(hero);
        actionObj.Child(0).Active = !riding;
        actionObj.Child(1).Active = riding;
        actionObj.Transform.Position = Anchor + ButtonPlace;
    }

    /// <summary>A hero rides one gun at a time. Of several in reach the newest has the button.</summary>
    bool IsOutdone(NFRole hero)
    {
        foreach (var servant in hero.team!.servants)
        {
            if (servant == unit || servant.createrRole != unit.createrRole) continue;
            if (servant.Get<NFActionMount_50030Show>() is not { Life.Alive: true } other) continue;
            if (other.IsRidden || other.summonerNear && servant.id > unit.id) return true;
        }
        return false;
    }

    void Touched(NFCollideEvent contact, bool touching)
    {
        if (contact.target is NFRole hero && hero == unit.createrRole?.unit) summonerNear = touching;
    }

    void ActionButtonClick() => unit.SetP(RiderState, !IsRidden);
}
