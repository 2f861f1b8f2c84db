namespace Keepfall.Game;

/// <summary>In some training levels hits with one card also make the opponent bleed. The level's "wound" names the card, and the layers of a hit.</summary>
public static class WoundingCard
{
    public const string Wound = "BF_30120";

    public static void Lend(string wound, NFRole pupil, NFRole opponent)
    {
        if (ZMethodTool.Split(wound, ',', 0) is not [var card, var layers]) return;
        var record = pupil.GetInfo()!;
        record.OnBaseAttackUnit += Hit;
        pupil.Life.OnEnd(() => record.OnBaseAttackUnit -= Hit);

        void Hit(NFAttackEvent attack)
        {
            if (attack.target?.unit != opponent || TaskWatch.SkillOf(attack.from) != card) return;
            for (var layer = 0; layer < layers; layer++)
            {
                var id = NFUnit.GetID();
                NFFightSync.current?.AddNotificationAddBuff(NFNotificationAddBuffEvent.Create(
                    record, attack.target, Wound, null, id, record.clientId, record.teamType, CreateUnitParam.Create(1, 1, id, 1, "")));
            }
        }
    }
}
