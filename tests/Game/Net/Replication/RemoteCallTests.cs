using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Net.Replication;

public sealed class RemoteCallTests
{
    [Theory]
    [InlineData(nameof(EntityNetController), 3, 69, 7)]
    [InlineData(nameof(VFXNetController), 0, 1, 0)]
    [InlineData(nameof(PlayerControllerTidehold), 38, 100, 48)]
    [InlineData(nameof(PlayerTidehold), 13, 1, 25)]
    [InlineData(nameof(GameplayManager), 0, 10, 3)]
    public void Every_class_has_its_calls_under_keys_of_their_own(string type, int commands, int rpcs, int targets)
    {
        var calls = RemoteCalls.All.All.Where(call => call.Type.Name == type).ToLookup(call => call.Kind);

        Assert.Equal((commands, rpcs, targets), (calls[CallKind.Command].Count(), calls[CallKind.Rpc].Count(), calls[CallKind.Target].Count()));
    }

    [Fact]
    public void Commands_are_the_owners_but_for_questions()
    {
        var free = RemoteCalls.All.All.Where(call => call.Kind == CallKind.Command && !call.RequiresAuthority).Select(call => call.Method);

        Assert.Equal(
            [
                "CmdRequestAttackEntityTarget", "CmdRequestFraction", "CmdRequestHealth", "CmdRequestPlayerName",
            ],
            free.Order());
    }

    [Theory]
    [InlineData("System.Void EntityNetController::RpcUpdateHeatlh(System.Single,System.Single)")]
    [InlineData("System.Void EntityNetController::RpcSpawnHitVFX(Tidehold.Engine.SceneObject)")]
    [InlineData("System.Void EntityNetController::RpcSpawnHitVfx(System.String,System.Single)")]
    [InlineData("System.Void EntityNetController::TargetDisplayWarningAttackIndicator(Tidehold.Engine.Net.Connection,Tower/WarningType)")]
    [InlineData("System.Void VFXNetController::RpcUpdateFraction(System.Byte)")]
    [InlineData("System.Void PlayerControllerTidehold::CmdSurrenderRequest(Fraction)")]
    [InlineData("System.Void PlayerControllerTidehold::RpcSetSkillCooldown(BaseSkill/SkillType,System.Int32,System.Int32)")]
    [InlineData("System.Void PlayerControllerTidehold::RpcGetPlayerItem(System.Collections.Generic.List`1<System.String>)")]
    public void Keys_are_spelt_as_every_peer_spells_them(string key) =>
        Assert.Equal(key, RemoteCalls.All.Find(RemoteCall.HashOf(key))?.Key);
}
