namespace Keepfall.Game;

/// <summary>The talk panel: who speaks, and the line being typed.</summary>
public sealed partial class NoviceC
{
    const float LetterTime = .02f, FadeTime = .3f, PopTime = .25f, FaceHeight = 61;

    /// <summary>Who isn't a hero, but speaks.</summary>
    const int Giant = 200000, Cube = 200001, PlayerHimself = -1;

    /// <summary>The panel's y in the upper and the lower positions.</summary>
    public float upPos = 190, downPos = -183;

    /// <summary>The panel. It has room for two lines of 19 characters.</summary>
    public CanvasGroup textParent = null!;

    /// <summary>Portrait and ledge, mirrored in right positions.</summary>
    public UiRect speaker = null!;
    public Image manImg = null!;
    public Image namePlate = null!;
    public Label nameText = null!, richTextLabel = null!;

    /// <summary>Blinks while the line waits for a click.</summary>
    public UiRect textClickToContinue = null!;

    public Sprite heroPlate = null!, rivalPlate = null!, giantPlate = null!, cubePlate = null!, ownPlate = null!;

    int _heroId;
    float talkHeight;
    bool _showArrow, clicked;
    double typingStart;

    public enum ShowType { UpLeft = 1, UpRight, DownLeft, DownRight, MiddleLeft }

    /// <summary>The line is still being typed.</summary>
    public bool showTexting { get; private set; }

    /// <summary>True once after a click, Space or Enter on the mask that didn't complete a line.</summary>
    public bool TakeClick()
    {
        var was = clicked;
        clicked = false;
        return was;
    }

    /// <returns>The seconds that it takes to type.</returns>
    public float ShowLabelByType(GuideLine line)
    {
        var hero = line.Hero != 0 ? line.Hero : NFController.current?.role.Live()?.roleid ?? ZUserData.instance?.CurrentFormationId ?? 0;
        var isLeft = line.Place is ShowType.UpLeft or ShowType.DownLeft or ShowType.MiddleLeft;
        var isNew = !textParent.Object.Active || hero != _heroId;
        _heroId = hero;
        talkHeight = line.Place switch
        {
            ShowType.UpLeft or ShowType.UpRight => upPos,
            ShowType.MiddleLeft => 0,
            _ => downPos,
        };
        Face(hero, line.Mood, isNew);
        Lay(isLeft, hasFace: hero != PlayerHimself);
        nameText.Text = line.Name.Length > 0 ? line.Name : hero == Giant ? "冰霜巨人" : GamePara.GetHeroConfig(hero).GetVal("name", "");
        namePlate.Sprite = hero switch
        {
            PlayerHimself => ownPlate,
            Giant => giantPlate,
            Cube => cubePlate,
            _ => isLeft ? heroPlate : rivalPlate,
        };
        textParent.Object.Active = true;
        PlaceTalk();
        if (isNew) textParent.FadeIn(FadeTime);
        richTextLabel.Text = line.Text;
        richTextLabel.ShownCharacters = 0;
        typingStart = Time.ExactUnscaled;
        showTexting = true;
        clicked = false;
        SetShowArrow(false);
        ZSoundTool.PlaySound("Effect_plugin_Down");
        return richTextLabel.CharacterCount * LetterTime;
    }

    /// <summary>Makes the panel small, and its upper position one at the screen's edge: where the fight fills the screen, it would hide monsters.</summary>
    /// <returns>Puts both back.</returns>
    public Action LiftTalk()
    {
        const float Size = .64f, Height = 256;

        var (size, height) = (textParent.Transform.LocalScale, upPos);
        (textParent.Transform.LocalScale, upPos) = (new(Size), Height);
        return () => (textParent.Transform.LocalScale, upPos) = (size, height);
    }

    /// <summary>Puts the panel where its line wants it, or into the other half if it would cover what is lit only there.</summary>
    void PlaceTalk()
    {
        var panel = textParent.Object.Rect;
        var other = talkHeight > 0 ? downPos : upPos;
        panel.AnchoredPosition = new(0, Covers(talkHeight) && !Covers(other) ? other : talkHeight);

        bool Covers(float height)
        {
            var size = panel.Size * panel.LocalScale.XY();
            return lit is { Shows: true } && AreaOn(lit).Overlaps(new(-size.X / 2, height - size.Y / 2, size.X, size.Y));
        }
    }

    /// <summary>Takes the talk off the screen.</summary>
    public void HiddenMan()
    {
        textParent.StopTweens();
        textParent.Object.Active = false;
        showTexting = false;
    }

    /// <summary>Asks for a click as soon as the line is typed.</summary>
    public void SetShowArrow(bool on)
    {
        _showArrow = on;
        textClickToContinue.Object.SetActiveWithCheck(on && !showTexting);
    }

    /// <summary>Completes the line.</summary>
    public void UpTextSpeed()
    {
        showTexting = false;
        richTextLabel.ShownCharacters = -1;
        SetShowArrow(_showArrow);
    }

    /// <summary>A face without that mood stays as it is; a new speaker pops up, the same one hops.</summary>
    void Face(int hero, string mood, bool isNew)
    {
        manImg.Object.Active = hero != PlayerHimself;
        if (hero == PlayerHimself) return;
        manImg.Sprite = (mood.Length > 0 ? Portrait($"{hero}-{mood}") : null) ?? Portrait($"{hero}");
        manImg.Transform.StopTweens();
        Prop.AnchoredY.Set(manImg.Rect, FaceHeight + (isNew ? -40 : 6));
        manImg.Rect.Tween(Prop.AnchoredY, FaceHeight, PopTime).With(isNew ? Ease.BackOut : Ease.QuadOut);

        static Sprite? Portrait(string name) => Assets.Load<Sprite>("imageatlas", "novicehead", name, canNull: true);
    }

    /// <summary>Texts move with the speaker's side, but never turn.</summary>
    void Lay(bool isLeft, bool hasFace)
    {
        var side = isLeft ? 1 : -1;
        speaker.Object.Active = hasFace;
        speaker.LocalScale = new(side, 1, 1);
        namePlate.Rect.AnchoredPosition = namePlate.Rect.AnchoredPosition with { X = hasFace && isLeft ? -102 : -331 };
        richTextLabel.Rect.SizeDelta = richTextLabel.Rect.SizeDelta with { X = hasFace ? 577 : 760 };
        richTextLabel.Rect.AnchoredPosition = richTextLabel.Rect.AnchoredPosition with { X = hasFace ? 114.5f * side : 0 };
        textClickToContinue.AnchoredPosition = textClickToContinue.AnchoredPosition with { X = isLeft || !hasFace ? 340 : 106 };
    }

    void TypeLine()
    {
        if (!showTexting) return;
        var typed = (int)((Time.ExactUnscaled - typingStart) / LetterTime);
        if (typed >= richTextLabel.CharacterCount) UpTextSpeed();
        else richTextLabel.ShownCharacters = typed;
    }

    void ClickMask()
    {
        if (showTexting) UpTextSpeed();
        else clicked = true;
    }
}
