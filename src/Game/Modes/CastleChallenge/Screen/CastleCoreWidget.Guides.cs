using System.Numerics;

namespace Keepfall.Game;

/// <summary>What the tutorial holds on to: it allows or redirects presses, and frames the controls that it talks about.</summary>
public sealed partial class CastleCoreWidget
{
    const float BreathTime = .8f, BreathScale = 1.1f;

    /// <summary>The frame that pulses; its first child is the picture.</summary>
    public UiRect noviceTipRect = null!;

    public UiRect heroHPTipPanel = null!, energyTipPanel = null!, castleItemTipPanel = null!, skillItemTipPanel = null!;

    /// <summary>The tutorial pauses the level itself, so the pause panel mustn't.</summary>
    [RunTime] public bool ignoreNovicePause;

    /// <summary>Asked with the cell, or with null beside the castle, before a part is chosen. False: it isn't.</summary>
    [RunTime] public Func<CastleDragRect?, bool>? OnNoviceClickActionEvent;

    /// <summary>Answers with the point of the screen at which a special card is cast instead, or with null to cast none. Such casts are free.</summary>
    [RunTime] public Func<CastleCoreSkill, Vector3?>? OnNoviceUseSkill;

    /// <summary>Raised before the player takes a part down.</summary>
    public event QelEvent<NFUnit>? OnNoviceRemoveCastle;

    /// <summary>The card in the hand that builds a part.</summary>
    public CastleCoreItem? CardOf(int part)
    {
        foreach (var card in cards)
            if (card.castleID == part) return card;
        return commonCard.castleID == part ? commonCard : null;
    }

    /// <summary>Has the player build nothing but the parts that this allows.</summary>
    public void AllowCards(Predicate<int> allowed)
    {
        foreach (var card in cards.Append(commonCard))
        {
            card.active = allowed(card.castleID);
            card.maskImageState = !card.active;
        }
    }

    public void ShowHPTipBreath() => Frame(heroHPTipPanel);

    public void ShowEnergyTipBreath() => Frame(energyTipPanel);

    public void ShowCastleItemTipBreath() => Frame(castleItemTipPanel);

    public void ShowSkillItemTipBreath() => Frame(skillItemTipPanel);

    public void HiddenBreath() => noviceTipRect.Object.Active = false;

    void Frame(UiRect target)
    {
        noviceTipRect.Position = target.GetCenterPos();
        noviceTipRect.SizeDelta = target.Size;
        noviceTipRect.Object.Active = true;
        var picture = noviceTipRect.Object.Child(0);
        var image = picture.Get<Image>()!;
        picture.Transform.StopTweens();
        image.StopTweens();
        image.Color = new(1, 0, 0, 0);
        image.Tween(Prop.Alpha, 1, BreathTime).Repeat().With(Ease.SineOut);
        picture.Transform.LocalScale = new(BreathScale);
        picture.Transform.Tween(Prop.Zoom, 1, BreathTime).Repeat().With(Ease.SineOut);
    }
}
