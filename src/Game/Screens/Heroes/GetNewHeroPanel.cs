/*
 * Fills a panel with a hero's name, traits and skills, either as a reward or as something to read.
 * Open lets only role prizes through and hands them to GetRoleById in Get mode, while Info mode is
 * the default for direct calls. GetRoleById stores the id, the mode and the hero's table row
 * first, because the Show methods and the two Explain methods read these fields. It ends with
 * Anim, which collects its tweens in a list so that ClickClose can tell a running entrance from a
 * finished one.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Presents a hero that the player has just received, or wants to read about.</summary>
public sealed class GetNewHeroPanel : AwardPanel
{
    const int TitleHelp = 270, NameHelp = 271, TraitHelp = 272, HealthHelp = 273, AttackHelp = 274;

    public enum OpenPanelType { Get, Info }

    /// <summary>What the entries of <see cref="poses"/> play, in their order.</summary>
    static readonly string[] poseAnimations = ["attack", "bisha1", "win"];

    /// <summary>The colours of the plates, the name and the passive's name. Other heroes keep the template's.</summary>
    static readonly Dictionary<int, (string Plate, string Name, string Passive)> colors = new()
    {
        [100001] = ("684EAA", "FFD2A2", "927FC2"),
        [100002] = ("2C7A8D", "B0FFD1", "73B791"),
        [100005] = ("497D74", "B5FF7F", "51BAA5"),
        [100006] = ("A14F39", "FFE786", "73B791"),
        [100008] = ("4163AF", "A2FFF6", "71B9C7"),
        [100009] = ("D25752", "FFEFA7", "C77971"),
    };

    public HeroDisplayItem roleImage = null!;
    public HeroShowcase showcase = null!;
    public Image nameBG = null!, titleBG = null!, img_passivitySkillIcon = null!, img_bigSkillIcon = null!;
    public Label tx_heroName = null!, heroTitle = null!, tx_passivitySkillName = null!, tx_bigSkillName = null!, hpNumber = null!, attackNumber = null!;
    public Button heroTrait = null!, hpInfoBt = null!, attackInfoBt = null!;
    public SceneObject heroTraitParent = null!, heroPropertyObjec = null!, ribbon = null!, celebration = null!;

    /// <summary>A wheel on which the player picks an animation of the hero.</summary>
    public CircleScrollRect poses = null!;
    public Button discussBtn = null!;

    /// <summary>These slide in one after the other, and then the medals pop up.</summary>
    public UiRect[] sliding = [], medals = [];

    /// <summary>
    /// Holds the tweens that Anim starts. ClickClose asks them whether the entrance still runs and
    /// completes them if it does, so a tween left out of the list would neither delay the closing
    /// nor be skipped.
    /// </summary>
    readonly List<Tween> entrance = [];
    Hashtable? row;
    OpenPanelType currentOpenPanelType;

    public int roleId { get; private set; }

    public void Open(Prize prize)
    {
        if (prize.type == PrizeType.role) GetRoleById(prize.itemId, OpenPanelType.Get);
    }

    public void GetRoleById(int id, OpenPanelType mode = OpenPanelType.Info)
    {
        roleId = id;
        currentOpenPanelType = mode;
        row = GamePara.GetHeroConfig(id);
        ShowName();
        ShowSkills();
        roleImage.Init(GamePara.GetRoleDefultSkinId(id));
        roleImage.PlayOnce("win");
        showcase.Load(id);
        ribbon.Active = celebration.Active = mode == OpenPanelType.Get;
        heroPropertyObjec.Active = poses.Object.Active = discussBtn.Object.Active = mode == OpenPanelType.Info;
        // Health and attack are filled in for Info mode alone, since their parent object is hidden
        // in Get mode. The opening sound is played in there too, so Get mode goes without it.
        if (mode == OpenPanelType.Info) ShowProperties();
        Anim();
    }

    /// <summary>The first click only finishes the entrance.</summary>
    public void ClickClose()
    {
        if (entrance.Exists(static tween => tween.Active))
        {
            entrance.ForEach(static tween => tween.Stop(complete: true));
            return;
        }
        if (currentOpenPanelType == OpenPanelType.Get) ZUITool.instance?.OpenSharePanel(ShareType.英雄界面分享, false, roleId, true);
        ZSoundTool.PlaySound("Panel_Close");
        Close();
    }

    public void ExplainPassive() => ZUITool.instance?.BeiDongInfoDialog(row.GetVal("passivebuff", ""), img_passivitySkillIcon.Object.Rect.GetCenterPos());

    public void ExplainUltimate()
    {
        var skill = GamePara.GetSkillConfig(row.GetVal("bigskill", 0));
        ZUITool.instance?.ToolDialog(skill.GetVal("name", ""), skill.GetVal("describe", ""), img_bigSkillIcon.Object.Rect.GetCenterPos());
    }

    protected override void OnWake()
    {
        base.OnWake();
        poses.OnSelect += pose =>
        {
            ZSoundTool.PlaySound(ZSoundTool.S_Btn_TagSwitch);
            // The wheel's position is used directly as an index into poseAnimations, so the wheel
            // may offer no more entries than the array has, and in the same order.
            roleImage.PlayOnce(poseAnimations[pose]);
        };
        discussBtn.Clicked += () => ZUITool.instance?.OpenComment(roleId);
    }

    void ShowName()
    {
        heroTitle.Text = row.GetVal("simplename", "");
        tx_heroName.Text = row.GetVal("name", "");
        // Where the table repeats the name as the title, the default skin's name says more.
        if (heroTitle.Text == tx_heroName.Text) heroTitle.Text = GamePara.GetHeroDefualtSkin(roleId).GetVal("name", heroTitle.Text);
        titleBG.Get<Button>()!.AddToolDialogClick(TitleHelp);
        nameBG.Get<Button>()!.AddToolDialogClick(NameHelp);
        if (colors.TryGetValue(roleId, out var color))
        {
            nameBG.Color = titleBG.Color = color.Plate.HexStringToColor();
            tx_heroName.Color = color.Name.HexStringToColor();
            tx_passivitySkillName.Color = color.Passive.HexStringToColor();
        }

        // Traits are separated by bars and empty pieces are dropped, so "a||b" gives two tags. An
        // empty column gives none, which is logged while the panel still opens.
        var traits = row.GetVal("location", "").Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (traits.Length == 0) Log.Error("英雄特色字段为空" + roleId);
        foreach (var trait in traits)
        {
            var tag = heroTrait.Copy(heroTraitParent);
            tag.Object.FindBelow<Label>(inactiveToo: true)!.Text = trait;
            tag.AddToolDialogClick(TraitHelp);
        }
    }

    void ShowSkills()
    {
        var passive = GamePara.nfbuff.GetValueOrDefault(row.GetVal("passivebuff", ""));
        tx_passivitySkillName.Text = passive.GetVal("name", "");
        // When the atlas lacks the icon, the sprite already on the image stays.
        img_passivitySkillIcon.Sprite =
            ZResTool.GetSprite(ZResTool.AtlasType.skill, passive.GetVal("icon", ""), canNull: true) ?? img_passivitySkillIcon.Sprite;
        var ultimate = GamePara.GetSkillConfig(row.GetVal("bigskill", 0));
        tx_bigSkillName.Text = ultimate.GetVal("name", "");
        img_bigSkillIcon.Sprite = HeroShowcase.PictureOf(ultimate);
    }

    void ShowProperties()
    {
        ZSoundTool.PlaySound("Panel_Open");
        // Without a player, or with a grade below 1, the values of grade 1 are shown. This also
        // keeps the index into byGrade from becoming negative.
        var grade = Math.Max(1, ZUserData.instance?.GetHeroGrade() ?? 1);
        var attack = row.GetVal("attackskill", 0);
        var attribute = GamePara.GetAttributeDatas(attack).FirstOrDefault();
        if (attribute is null) Log.Warning("{0}的普攻{1}在skilluiinfo中不存在数据".QelFormat(roleId, attack));
        var byGrade = ZMethodTool.Split(attribute.GetVal("value", "").TrimEnd(','), ',', 0f);
        hpNumber.Text = GamePara.GetRoleHp(grade, roleId).ToString();
        // Grades past the end of the list use its last value, and fractions are cut off. With
        // "10,20.5,30" grade 2 reads index 1 and shows 20, and grade 5 reads index 2 and shows 30.
        // An empty list shows 0.
        attackNumber.Text = (byGrade.Length == 0 ? 0 : (int)byGrade[Math.Min(grade, byGrade.Length) - 1]).ToString();
        hpInfoBt.AddToolDialogClick(HealthHelp);
        attackInfoBt.AddToolDialogClick(AttackHelp);
    }

    void Anim()
    {
        // Each slide starts .1 s after the one before and lasts .2 s. Three of them start at .4,
        // .5 and .6, delay ends at .7, and the medals pop up together at .8, just as the last
        // slide ends.
        var delay = .4f;
        entrance.Add(Object.GetOrAdd<CanvasGroup>().FadeIn());
        foreach (var rect in sliding)
        {
            entrance.Add(rect.SlideFrom(new(1000, 0), .2f).With(Ease.CubicOut).After(delay));
            delay += .1f;
        }
        foreach (var medal in medals) entrance.Add(medal.PopIn(.15f).After(delay + .1f));
    }
}
