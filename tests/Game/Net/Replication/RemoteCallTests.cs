/*
 * Holds the table of remote calls against the game's code. The first test finds the marked methods
 * by reflection and wants exactly these in the table, the second fixes which commands need no
 * authority, and the third looks calls up by the hash of their key. A key contains the type, the
 * method and the parameter types, so a change to any of these changes the hash.
 */
using System.Reflection;
using Tidehold.Engine.Net;
using Tidehold.Game.Net;

namespace Tidehold.Game.Tests.Net.Replication;

public sealed class RemoteCallTests
{
    [Fact]
    public void Every_method_that_is_marked_as_a_call_is_one()
    {
        // A method Foo marked as a command is listed as CmdFoo. DeclaredOnly keeps an inherited
        // method from being listed again under each subclass.
        var marked =
            from type in typeof(PlayerControllerTidehold).Assembly.GetTypes()
            from method in type.GetMethods(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            from mark in method.GetCustomAttributes()
            let prefix = mark switch { CommandAttribute => "Cmd", RpcAttribute => "Rpc", TargetAttribute => "Target", _ => null }
            where prefix != null
            select $"{type.Name}.{prefix}{method.Name}";

        // Sorting makes the order irrelevant, but a call that is missing, left over or listed
        // twice still fails.
        Assert.Equal(marked.Order(), RemoteCalls.All.All.Select(static call => $"{call.Type.Name}.{call.Method}").Order());
    }

    [Fact]
    public void Commands_are_the_owners_but_for_questions()
    {
        // The list below is exact, so a command that stops requiring authority fails here until it
        // is named.
        var free = RemoteCalls.All.All.Where(call => call.Kind == CallKind.Command && !call.RequiresAuthority).Select(call => call.Method);

        Assert.Equal(
            [
                "CmdRequestAttackEntityTarget", "CmdRequestFraction", "CmdRequestHealth", "CmdRequestPlayerName",
            ],
            free.Order());
    }

    /// <summary>
    /// The cases cover spellings that are easy to get wrong: a slash before a nested type, the `1
    /// of a generic one, and two names that differ in the case of VFX and Vfx.
    /// </summary>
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
