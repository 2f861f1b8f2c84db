/*
 * Binds a bar to one boss at a time: Load subscribes to his health and destroy events, each health
 * change refills the bar, and his end unsubscribes it and destroys its object.
 */
namespace Keepfall.Game;

/// <summary>The health bar of a boss, which goes with him.</summary>
public sealed class CastleCoreBossHP : Component
{
    public Image headImage = null!, sliderHPImage = null!;

    NFServant? nFServant;

    public void Load(NFServant nFServant)
    {
        // Lets go of an earlier boss first; otherwise his events would still reach this bar.
        Leave();
        this.nFServant = nFServant;
        nFServant.OnMyDestroy += NFServant_Destroy;
        nFServant.OnHPChanged += NFServant_HPChanged;
        headImage.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, nFServant.templateId!, canNull: true)
            ?? ZResTool.GetSprite(ZResTool.AtlasType.playerhead, GamePara.GetHead(nFServant.templateId!), canNull: true);
        // Fills the bar at once, without waiting for the first change; the argument is ignored.
        NFServant_HPChanged(0);
    }

    protected override void OnDestroy() => Leave();

    void NFServant_HPChanged(float target) => sliderHPImage.FillAmount = nFServant!.hp / nFServant.maxHp;

    void NFServant_Destroy(NFDestroyEvent? target)
    {
        Leave();
        Object.Destroy();
    }

    void Leave()
    {
        nFServant?.OnMyDestroy -= NFServant_Destroy;
        nFServant?.OnHPChanged -= NFServant_HPChanged;
        nFServant = null;
    }
}
